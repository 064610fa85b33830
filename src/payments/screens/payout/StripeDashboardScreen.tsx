import { useAppSelector } from '@/foundation/store/hooks';
import { WebPage } from '@/user/shared/WebPage';
import { dashboardUrlOf } from '../../selectors';

export default function StripeDashboardScreen() {
  const address = useAppSelector(dashboardUrlOf);
  return address ? <WebPage uri={address} /> : null;
}
