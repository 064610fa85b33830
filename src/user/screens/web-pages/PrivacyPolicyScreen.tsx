import { WebPage } from '../../shared/WebPage';
import { PRIVACY_URL } from '../../web-pages';

export default function PrivacyPolicyScreen() {
  return <WebPage uri={PRIVACY_URL} />;
}
