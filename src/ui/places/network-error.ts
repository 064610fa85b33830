/*
 * Gives the place hooks one shared alert for failed searches.
 */
import { handleAlert } from '@/foundation/reporting/alert';

export const alertNetworkError = () =>
  handleAlert('Network Error', 'Please try again with good network', [{ text: 'Dismiss' }]);
