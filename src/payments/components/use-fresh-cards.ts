import { useStoredData } from '@/ui/page/use-stored-data';
import { savedCards } from '../selectors';

const ALWAYS = { reloadIf: () => true };

/** The saved cards for a page that lists them: one may have been added or removed on another device. */
export const useFreshCards = () => useStoredData(savedCards, ALWAYS);
