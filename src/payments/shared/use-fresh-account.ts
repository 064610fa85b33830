import { useStoredData } from '@/ui/page/use-stored-data';
import { payoutAccount } from '../selectors';

const ALWAYS = { reloadIf: () => true };

/** The payout account for a page that leads to the card processor's pages, where it changes: each return reads it again. */
export const useFreshAccount = () => useStoredData(payoutAccount, ALWAYS);
