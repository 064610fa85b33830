import { FailedNotice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { WebPage } from '@/ui/web-view/WebPage';
import { newDashboardLink } from '../../find-account';

/** The payout account's page at the card processor. */
export default function StripeDashboardScreen() {
  const link = usePageData('link', newDashboardLink);
  return <Page data={link}>{(uri) => (uri ? <WebPage uri={uri} /> : <FailedNotice retry={link.reload} />)}</Page>;
}
