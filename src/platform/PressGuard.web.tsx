import { type ReactNode, useEffect } from 'react';
import { DOUBLE_TAP, watchTap } from './double-tap';

let last:
  | { x: number; y: number; isRecent: () => boolean; target: EventTarget | null; isRepeatable?: boolean }
  | undefined;
let shield: HTMLElement | undefined;
let end: ReturnType<typeof setTimeout>;

/** A clear element takes the presses. Unlike a listener it also shows a browser test that there is nothing to press yet. */
function makeShield(): HTMLElement {
  const size = `${2 * DOUBLE_TAP.reach}px`;
  const made = document.createElement('div');
  Object.assign(made.style, { position: 'fixed', zIndex: '1', width: size, height: size });
  // The focus stays where it is, and a tap that ends after the shield has gone presses nothing.
  for (const type of ['mousedown', 'touchstart'])
    made.addEventListener(type, (event) => event.preventDefault(), { passive: false });
  return made;
}

function placeShield({ x, y }: { x: number; y: number }): void {
  shield ??= makeShield();
  shield.style.left = `${x - DOUBLE_TAP.reach}px`;
  shield.style.top = `${y - DOUBLE_TAP.reach}px`;
  // An open dialog lies above everything else. The body would scroll the shield away when a sheet takes the focus.
  const frame = [...document.querySelectorAll('dialog[open]')].at(-1) ?? document.documentElement;
  if (shield.parentNode !== frame) frame.append(shield);
}

export function guardPresses(): void {
  // React calls this before it has removed what goes.
  queueMicrotask(() => {
    if (!last) return;
    clearTimeout(end);
    const [shown] = document.elementsFromPoint(last.x, last.y).filter((element) => element !== shield);
    // What was pressed is there again, and may be pressed again.
    if (shown === last.target) return shield?.remove();
    placeShield(last);
    end = setTimeout(() => shield?.remove(), DOUBLE_TAP[last.isRepeatable ? 'quickMs' : 'ms']);
  });
}

export function guardUncovered(): void {
  if (last?.isRecent()) guardPresses();
  else shield?.remove();
}

export function expectNextPress(): void {
  if (last) last.isRepeatable = true;
}

function note({ clientX: x, clientY: y, target }: PointerEvent): void {
  const isStray = target === shield;
  last = { x, y, isRecent: watchTap(), target: isStray && last ? last.target : target };
  if (isStray) placeShield(last);
}

export function PressGuard({ children }: { children: ReactNode }) {
  useEffect(() => {
    window.addEventListener('pointerdown', note, true);
    return () => window.removeEventListener('pointerdown', note, true);
  }, []);
  return children;
}
