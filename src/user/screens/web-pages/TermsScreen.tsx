import { TERMS_URL } from '@/foundation/settings';
import { WebPage } from '../../shared/WebPage';

export default function TermsScreen() {
  return <WebPage uri={TERMS_URL} />;
}
