import { usePageData } from '@/ui/page/use-page-data';
import { orNone } from '../find-account';
import { PaymentService } from '../service';

const newLink = async (): Promise<string> => (await orNone(PaymentService.getLoginLink())) || '';

/**
 * A link to the payout account's page at the card processor; empty without an account. It works once, so each visit gets a
 * new one, and the page that it has opened stays when the user returns.
 */
export const useDashboardLink = () => usePageData('link', newLink, { reloadIf: (link) => !link });
