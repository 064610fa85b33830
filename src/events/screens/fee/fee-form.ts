import { EventPaymentType } from '@/foundation/enums';
import { centToDollar, dollarText, dollarToCent } from '@/foundation/money';
import {
  FEE_RATE,
  getActualIncome,
  getInitCash,
  getInitFee,
  getPaymentType,
  getTotalFee,
} from '@/payments/shared/fee-editor';
import type { FeeSettings } from '../../records';

const { None, Free, CardOnly, CashOnly, CardAndCash } = EventPaymentType;
const NO_AMOUNT = '0.00';
const LOWEST_CARD_PRICE = 200;

/** The fee screen's state. The amounts are dollars, as they stand in their fields. */
export interface FeeForm {
  price: string;
  cash: string;
  isApplicationFeeAddedToFee: boolean;
  allowCard: boolean;
  allowCash: boolean;
  applicationFeeRate?: number;
}

export const freeEvent = (applicationFeeRate: number | undefined): FeeSettings => ({
  paymentType: Free,
  fee: 0,
  isApplicationFeeAddedToFee: false,
  isCashAccepted: false,
  cash: 0,
  applicationFee: 0,
  applicationFeeRate,
});

export function formOf(settings: FeeSettings = freeEvent(FEE_RATE)): FeeForm {
  const { paymentType, fee, applicationFee = 0, isApplicationFeeAddedToFee, cash, applicationFeeRate } = settings;
  return {
    price: getInitFee(fee, applicationFee, isApplicationFeeAddedToFee),
    cash: getInitCash(cash),
    isApplicationFeeAddedToFee,
    allowCard: [CardOnly, None, CardAndCash].includes(paymentType),
    allowCash: [Free, CashOnly, CardAndCash].includes(paymentType),
    applicationFeeRate,
  };
}

/** Both amounts are returned as entered, whatever the payment type. */
export function settingsOf(form: FeeForm): FeeSettings {
  const { allowCard, allowCash, isApplicationFeeAddedToFee, applicationFeeRate } = form;
  const cash = dollarToCent(form.cash);
  return {
    paymentType: getPaymentType(allowCard, allowCash, cash),
    fee: dollarToCent(form.price),
    isApplicationFeeAddedToFee,
    isCashAccepted: allowCash,
    cash,
    applicationFee: 0,
    applicationFeeRate,
  };
}

/** The validation message for these settings, or undefined if they are valid. */
export function validationErrorOf({ paymentType, fee, cash }: FeeSettings): string | undefined {
  if ([CardOnly, CardAndCash].includes(paymentType) && fee < LOWEST_CARD_PRICE)
    return 'When collecting card payments, the amount should be more than $2.';
  if ([CashOnly, CardAndCash].includes(paymentType) && cash === 0)
    return 'Enter the amount of all payment methods you are willing to accept to finish fee settings.';
  return undefined;
}

/** Turns card payment on or off. Either way, cash is accepted afterwards. */
export const toggleCard = ({ allowCard, allowCash, price }: FeeForm): Partial<FeeForm> => ({
  allowCard: !allowCard,
  allowCash: true,
  price: allowCash ? NO_AMOUNT : price,
});

export const switchCash = (allowCash: boolean, { price, cash }: FeeForm): Partial<FeeForm> => ({
  allowCash,
  cash: allowCash ? dollarText(dollarToCent(price)) : cash,
});

/** What a card price comes to, in dollars; `fee` is in cents and fractions of a cent. */
export function cardFigures({ price, isApplicationFeeAddedToFee }: FeeForm, fee: number) {
  // Rounded before anything else, as the charge is: otherwise the three figures could miss each other by a cent.
  const dollars = centToDollar(Math.round(fee));
  const income = getActualIncome(centToDollar(dollarToCent(price)), dollars, isApplicationFeeAddedToFee);
  return { income, fee: dollars.toFixed(2), total: getTotalFee(Number(income), dollars) };
}
