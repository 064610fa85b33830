import { BackHandler } from 'react-native';
import { system } from './system';

/** Who is asked about a press on "back": the modals first, then the screens, the navigator last. */
export type BackRank = 'modal' | 'screen' | 'navigator';

/**
 * Android's back button, and the browser's. Within a rank the handler that was added last is asked first; true keeps the press
 * from the others and from the system.
 */
export function watchHardwareBack(isHandled: () => boolean, rank: BackRank = 'screen'): () => void {
  // Android tells modals and the navigator by itself.
  if (system !== 'android' || rank !== 'screen') return () => {};
  const subscription = BackHandler.addEventListener('hardwareBackPress', isHandled);
  return () => subscription.remove();
}
