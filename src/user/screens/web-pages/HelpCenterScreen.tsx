import { WebPage } from '../../shared/WebPage';
import { HELP_CENTER_URL } from '../../web-pages';

export default function HelpCenterScreen() {
  return <WebPage uri={HELP_CENTER_URL} />;
}
