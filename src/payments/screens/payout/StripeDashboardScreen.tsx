import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { FailedNotice } from '@/ui/page/Notice';
import { WebPage } from '@/ui/web-view/WebPage';
import { getStripeDashboardURL } from '../../actions';
import { dashboardUrlOf } from '../../selectors';

/**
 * The payout account's page at the card processor. Its URL is loaded after the profile, and is missing if that request
 * failed.
 */
export default function StripeDashboardScreen() {
  const dispatch = useAppDispatch();
  const address = useAppSelector(dashboardUrlOf);
  return address ? <WebPage uri={address} /> : <FailedNotice retry={() => dispatch(getStripeDashboardURL())} />;
}
