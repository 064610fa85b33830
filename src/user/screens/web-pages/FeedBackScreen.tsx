import { WebPage } from '../../shared/WebPage';
import { FEEDBACK_URL } from '../../web-pages';

export default function FeedBackScreen() {
  return <WebPage uri={FEEDBACK_URL} />;
}
