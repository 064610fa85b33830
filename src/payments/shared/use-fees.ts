import type { EPaymentProductType } from '@/foundation/enums';
import type { FeeTypeInfo } from '@/payments/records';
import { PaymentService } from '@/payments/service';
import { usePageData } from '@/ui/page/use-page-data';
import { calculateFee } from '../fees';

export interface Fees {
  /** In cents and fractions of a cent; 0 until the fee table has been read, and when that fails. */
  fee: number;
  /** Until the fee table has been read, or could not be. */
  loading: boolean;
  /** The row of the fee table that applies. */
  feeType?: FeeTypeInfo;
  /** The price of one with the whole fee; 0 while no row is known. */
  priceTotal: number;
  /** The fee table has answered, be it without a row that applies. Only then is `fee` what will be charged. */
  isKnown: boolean;
  /** Reads the fee table once more, and answers the fee; nothing when it is still not known. */
  readAgain: () => Promise<number | undefined>;
}

const readFees = async () => (await PaymentService.getFees()) || [];

/** What a card payment costs on top of a price, or out of it, as a screen shows it while the price is typed. */
export function useFees(price: number, quantity: number, isPlusFee: boolean, productType: EPaymentProductType): Fees {
  const { phase, value, reload, now } = usePageData('fees', readFees);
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
    readAgain: async () => {
      await reload();
      return now() && feeBy(now());
    },
  };
}
