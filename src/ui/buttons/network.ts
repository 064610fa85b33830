import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';

export const useOffline = () => useAppSelector((state) => state.common.isInternetReachable !== true);

const alertNetworkError = () =>
  handleAlert('Network Error', 'Please try again once the network gets reachable.', [{ text: 'Dismiss' }]);

/** For a button that stays enabled offline: a press then shows the network alert instead of calling `onPress`. */
export function useOnlinePress(onPress?: () => void) {
  return useOffline() ? alertNetworkError : onPress;
}
