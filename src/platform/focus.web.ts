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

export function coverBelow(view: View | null): () => void {
  const cover = elementOf(view);
  const siblings = [...(cover?.parentElement?.children ?? [])];
  const below = siblings.slice(0, siblings.indexOf(cover as Element));
  const holder = document.activeElement as HTMLElement | null;
  for (const element of below) element.toggleAttribute('inert', true);
  return () => {
    for (const element of below) element.toggleAttribute('inert', false);
    // React puts the focus back to where it was before the cover went.
    queueMicrotask(() => {
      // Another screen may have come to the front meanwhile.
      const isLeft = below.some((element) => element.contains(front ?? null)) && !front?.contains(holder);
      if (document.activeElement === document.body && !isLeft) holder?.focus({ preventScroll: true });
      recoverFocus();
    });
  };
}
