import { BackHandler } from 'react-native';
import { system } from './system';

/** Android's back button. The handler that was added last is asked first; true keeps the press from the system. */
export function watchHardwareBack(isHandled: () => boolean): () => void {
  if (system !== 'android') return () => {};
  const subscription = BackHandler.addEventListener('hardwareBackPress', isHandled);
  return () => subscription.remove();
}
