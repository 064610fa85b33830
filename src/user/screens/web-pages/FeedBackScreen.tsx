/*
 * Shows the page at `FEEDBACK_URL` inside the app through `WebPage`.
 */
import { FEEDBACK_URL } from '@/foundation/settings';
import { WebPage } from '@/ui/web-view/WebPage';

export default function FeedBackScreen() {
  return <WebPage uri={FEEDBACK_URL} />;
}
