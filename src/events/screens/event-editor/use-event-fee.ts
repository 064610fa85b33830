import { EPaymentProductType } from '@/foundation/enums';
import { required } from '@/foundation/http/required';
import { PaymentService } from '@/payments/service';
import { getFeeSummary } from '@/payments/shared/fee-editor';
import { type Fees, useFees } from '@/payments/shared/use-fees';
import type { FeeSettings } from '../../records';
import type { EventForm } from './rules/event-form';

/** What players will pay, in one line. The fee is charged in whole cents. */
export const feeLine = (
  { paymentType, fee: price, isApplicationFeeAddedToFee: isPlusFee, cash }: FeeSettings,
  { fee, isKnown }: Pick<Fees, 'fee' | 'isKnown'>,
) =>
  getFeeSummary({
    paymentType,
    cash,
    card: isPlusFee ? price + Math.round(fee) : price,
    isFeeMissing: isPlusFee && !isKnown,
  });

/** The fee summary and the fee type's id, for the event editors. */
export function useEventFee({ feeSettings, isFeeSet }: EventForm) {
  const { fee: price, isApplicationFeeAddedToFee: isPlusFee } = feeSettings;
  const fees = useFees(price, 1, isPlusFee, EPaymentProductType.Event);
  const { feeType } = fees;

  /**
   * A card price must be sent with its fee type's id. Fetches it if it has not loaded yet, and rejects if that fails.
   */
  const readFeeId = async (): Promise<number> => {
    if (feeType || !isFeeSet || price === 0) return feeType?.id ?? 0;
    const row = (await PaymentService.getFees()).find(({ productType }) => productType === EPaymentProductType.Event);
    return required(row).id;
  };

  return { summary: feeLine(feeSettings, fees), readFeeId };
}
