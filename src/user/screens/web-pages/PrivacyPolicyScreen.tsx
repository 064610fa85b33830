/*
 * Joins `/privacy-policy` to the base that `getWebURL()` returns at each render.
 */
import { getWebURL } from '@/foundation/settings';
import { WebPage } from '@/ui/web-view/WebPage';

export default function PrivacyPolicyScreen() {
  return <WebPage uri={`${getWebURL()}/privacy-policy`} />;
}
