/*
 * Hands `HELP_CENTER_URL` to `WebPage`, with no state of its own.
 */
import { HELP_CENTER_URL } from '@/foundation/settings';
import { WebPage } from '@/ui/web-view/WebPage';

export default function HelpCenterScreen() {
  return <WebPage uri={HELP_CENTER_URL} />;
}
