let underWay = 0;

const { send } = XMLHttpRequest.prototype;
XMLHttpRequest.prototype.send = function (body) {
  underWay++;
  this.addEventListener('loadend', () => underWay--);
  send.call(this, body);
};

/** Waits until every request has its response, and the responses have caused no further request. */
export async function allHeard(): Promise<void> {
  for (let quiet = 0; quiet < 3; quiet = underWay ? 0 : quiet + 1) await new Promise(requestAnimationFrame);
}
