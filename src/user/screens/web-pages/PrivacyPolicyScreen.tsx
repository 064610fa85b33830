import { getWebURL } from '@/foundation/settings';
import { WebPage } from '../../shared/WebPage';

export default function PrivacyPolicyScreen() {
  return <WebPage uri={`${getWebURL()}/privacy-policy`} />;
}
