/*
 * Shows the page at `TERMS_URL` inside the app through `WebPage`.
 */
import { TERMS_URL } from '@/foundation/settings';
import { WebPage } from '@/ui/web-view/WebPage';

export default function TermsScreen() {
  return <WebPage uri={TERMS_URL} />;
}
