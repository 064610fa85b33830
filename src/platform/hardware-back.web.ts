import type { BackRank } from './hardware-back';

const handlers: Record<BackRank, Set<() => boolean>> = { modal: new Set(), screen: new Set(), navigator: new Set() };

// The app has two entries in the browser's history and stands on the upper one. Arriving on the lower one is a press on Back.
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
  // Forward to the entry that is there: a new one would be skipped by the next press.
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
