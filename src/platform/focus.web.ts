import type { View } from 'react-native';

const elementOf = (view: View | null) => view as unknown as HTMLElement | null;

export function focusFirstIn(view: View | null): void {
  elementOf(view)?.querySelector<HTMLElement>('button, [tabindex="0"]')?.focus();
}

let front: HTMLElement | undefined;
/** The last focused control of each screen, restored when the user returns to it. */
const lastControls = new WeakMap<HTMLElement, HTMLElement>();

export function giveFocusToScreen(view: View | null): () => void {
  const screen = elementOf(view);
  if (!screen) return () => {};
  const remember = ({ target }: FocusEvent) => lastControls.set(screen, target as HTMLElement);
  screen.tabIndex = -1;
  screen.style.outline = 'none';
  screen.addEventListener('focusin', remember);
  front = screen;
  focusFront();
  return () => {
    screen.removeEventListener('focusin', remember);
    if (front === screen) front = undefined;
  };
}

function focusFront(): void {
  const hasFocus = () => front?.contains(document.activeElement);
  if (!front || hasFocus() || document.querySelector('[aria-modal="true"], dialog[open]')) return;
  const last = lastControls.get(front);
  // A text field would bring up a phone's keyboard unasked.
  if (!last?.matches('input, textarea')) last?.focus({ preventScroll: true });
  if (!hasFocus()) front.focus({ preventScroll: true });
}

export function recoverFocus(): void {
  const holder = document.activeElement;
  if (holder === document.body || !holder?.getClientRects().length) focusFront();
}
