import type { EPaymentProductType } from '@/foundation/enums';
import type { FeeTypeInfo } from '@/payments/records';
import { PaymentService } from '@/payments/service';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
import { calculateFee } from '../fees';

export interface Fees {
  /** In cents and fractions of a cent; 0 until the fee table has been read, and when that fails. */
  fee: number;
  /** True until the request for the fee table has succeeded or failed. */
  loading: boolean;
  /** The row of the fee table that applies. */
  feeType?: FeeTypeInfo;
  /** The unit price plus the whole fee; 0 while `feeType` is unknown. */
  priceTotal: number;
  /** The fee table has loaded, even if no row applies. Only then is `fee` what will be charged. */
  isKnown: boolean;
  /** For a `PagePart` around what depends on the fee. */
  table: Pick<PageData<FeeTypeInfo[]>, 'phase' | 'value' | 'reload'>;
  /** Reloads the fee table and resolves to the fee, or to undefined if it is still unknown. */
  readAgain: () => Promise<number | undefined>;
}

/** Loads the fee table and calculates the card fee for a price, either added on top of it or included in it. */
export function useFees(price: number, quantity: number, isPlusFee: boolean, productType: EPaymentProductType): Fees {
  // The table hardly ever changes, so it is read again only where it is missing.
  const { phase, value, reload, now } = usePageData('fees', PaymentService.getFees, { reloadIf: () => false });
  const rowOf = (table: typeof value) => table?.find((row) => row.productType === productType);
  const feeBy = (table: typeof value) => calculateFee(rowOf(table), { price, quantity, isPlusFee });
  const feeType = rowOf(value);
  const fee = feeBy(value);
  return {
    fee,
    loading: phase === 'loading',
    feeType,
    priceTotal: feeType ? price + fee : 0,
    isKnown: value !== undefined,
    table: { phase, value, reload },
    readAgain: async () => {
      await reload();
      return now() && feeBy(now());
    },
  };
}
