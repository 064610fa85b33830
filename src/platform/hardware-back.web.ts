import type { BackRank } from './hardware-back';

const handlers: Record<BackRank, Set<() => boolean>> = { modal: new Set(), screen: new Set(), navigator: new Set() };

// The app keeps two history entries and stays on the upper one. Landing on the lower one means Back was pressed.
const LOWER = 'quorvel-lower';
const UPPER = 'quorvel-upper';

/** Browsers skip entries that a page adds before the user has touched it, so this waits for a click or a key. */
function stepUp(): void {
  if (history.state === UPPER) return;
  history.replaceState(LOWER, '');
  history.pushState(UPPER, '');
}

function onHistoryStep({ state }: PopStateEvent): void {
  if (state !== LOWER) return;
  const inTurn = [...handlers.navigator, ...handlers.screen, ...handlers.modal].reverse();
  // Go forward instead of pushing: the browser would skip a newly pushed entry at the next Back.
  if (inTurn.some((isHandled) => isHandled())) history.forward();
  else history.back();
}

export function watchHardwareBack(isHandled: () => boolean, rank: BackRank = 'screen'): () => void {
  // The browser adds each listener only once.
  window.addEventListener('click', stepUp, true);
  window.addEventListener('keydown', stepUp, true);
  window.addEventListener('popstate', onHistoryStep);
  const handler = () => isHandled();
  handlers[rank].add(handler);
  return () => void handlers[rank].delete(handler);
}
