import { handleAlert } from '@/foundation/reporting/alert';
import { useAppSelector } from '@/foundation/store/hooks';

export const useOffline = () => useAppSelector((state) => state.common.isInternetReachable !== true);

export const alertNetworkError = () =>
  handleAlert('Network Error', 'Please try again once the network gets reachable.', [{ text: 'Dismiss' }]);

/** The press of a button that stays enabled offline: it says so in place of doing its work. */
export function useOnlinePress(onPress?: () => void) {
  return useOffline() ? alertNetworkError : onPress;
}
