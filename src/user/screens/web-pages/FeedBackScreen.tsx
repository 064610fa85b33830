import { FEEDBACK_URL } from '@/foundation/settings';
import { WebPage } from '../../shared/WebPage';

export default function FeedBackScreen() {
  return <WebPage uri={FEEDBACK_URL} />;
}
