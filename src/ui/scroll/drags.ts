/** The handlers of one touch or mouse drag. Distances are in px from its start. */
export interface Drag {
  move(right: number, down: number): void;
  end(): void;
}

/** A shorter movement, in px, is a tap rather than a drag. */
const SLOP = 8;

const swallowClick = (event: Event) => {
  event.stopPropagation();
  event.preventDefault();
};

/** Calls `begin` whenever a finger or the mouse button goes down on the element, outside of text fields. */
export function watchDrags(element: HTMLElement, begin: (by: 'finger' | 'mouse') => Drag | undefined): () => void {
  const listeners = new AbortController();

  const follow = (by: 'finger' | 'mouse', down: Event, startX: number, startY: number) => {
    if (down.target instanceof Element && down.target.closest('input, textarea')) return;
    const drag = begin(by);
    if (!drag) return;
    const until = new AbortController();
    let moved = false;

    const move = (x: number, y: number) => {
      moved ||= Math.hypot(x - startX, y - startY) > SLOP;
      if (!moved) return;
      if (by === 'mouse') document.getSelection()?.removeAllRanges();
      drag.move(x - startX, y - startY);
    };
    const end = () => {
      until.abort();
      if (!moved) return;
      drag.end();
      if (by === 'finger') return;
      // The browser takes a mouse drag for a click on what lies below it.
      window.addEventListener('click', swallowClick, { capture: true, once: true });
      setTimeout(() => window.removeEventListener('click', swallowClick, { capture: true }));
    };

    const { signal } = until;
    if (by === 'mouse') {
      window.addEventListener('mousemove', (event) => move(event.clientX, event.clientY), { signal });
      window.addEventListener('mouseup', end, { signal });
    } else {
      const finger = (event: TouchEvent) =>
        event.touches[0] && move(event.touches[0].clientX, event.touches[0].clientY);
      element.addEventListener('touchmove', finger, { signal, passive: true });
      for (const name of ['touchend', 'touchcancel']) element.addEventListener(name, end, { signal });
    }
  };

  const { signal } = listeners;
  element.addEventListener(
    'mousedown',
    (event) => event.button === 0 && follow('mouse', event, event.clientX, event.clientY),
    { signal },
  );
  element.addEventListener(
    'touchstart',
    (event) => {
      const [finger, second] = event.touches;
      if (finger && !second) follow('finger', event, finger.clientX, finger.clientY);
    },
    { signal, passive: true },
  );
  return () => listeners.abort();
}
