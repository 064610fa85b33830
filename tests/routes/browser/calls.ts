let underWay = 0;

const { send } = XMLHttpRequest.prototype;
XMLHttpRequest.prototype.send = function (body) {
  underWay++;
  this.addEventListener('loadend', () => underWay--);
  send.call(this, body);
};

/** Waits until each call has its answer, and the answers have led to no further call. */
export async function allHeard(): Promise<void> {
  for (let quiet = 0; quiet < 3; quiet = underWay ? 0 : quiet + 1) await new Promise(requestAnimationFrame);
}
