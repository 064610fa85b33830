import { BackHandler } from 'react-native';
import { system } from './system';

/** The order in which back handlers run: modals first, then screens, then the navigator. */
export type BackRank = 'modal' | 'screen' | 'navigator';

/**
 * Handles Android's back button and the browser's. Within a rank the newest handler runs first; returning true consumes
 * the press.
 */
export function watchHardwareBack(isHandled: () => boolean, rank: BackRank = 'screen'): () => void {
  // On Android, modals and the navigator receive the back button natively.
  if (system !== 'android' || rank !== 'screen') return () => {};
  const subscription = BackHandler.addEventListener('hardwareBackPress', isHandled);
  return () => subscription.remove();
}
