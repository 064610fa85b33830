import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { WebPage } from '@/ui/web-view/WebPage';
import { useDashboardLink } from '../../components/use-dashboard-link';

/** The payout account's page at the card processor. */
export default function StripeDashboardScreen() {
  const link = useDashboardLink();
  return (
    <Page data={link}>{(uri) => (uri ? <WebPage uri={uri} /> : <Notice isAnswer text="No payout method yet" />)}</Page>
  );
}
