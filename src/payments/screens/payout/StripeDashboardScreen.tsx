import { useAppSelector } from '@/foundation/store/hooks';
import { dashboardUrlOf } from '../../selectors';
import { ProcessorPage } from './ProcessorPage';

export default function StripeDashboardScreen() {
  const address = useAppSelector(dashboardUrlOf);
  return address ? <ProcessorPage uri={address} /> : null;
}
