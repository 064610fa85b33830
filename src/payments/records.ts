import type { EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';

// All amounts are cents.

/** A saved card. Its `id` is sent as `sourceId` with RSVPs and bookings. */
export interface CardInfo {
  id: string;
  /** As the card processor names it: "Visa", "American Express". */
  brand: string;
  last4: string;
}

/** A card as typed into the form. The number goes to the card processor alone. */
export interface CardEntryInfo {
  cardNumber: string;
  expMonth: number;
  expYear: number;
  cvc: string;
  /** The cardholder's name. */
  name: string;
  currency: 'usd';
  addressZip: string;
}

/** The user as a payer. */
export interface CustomerInfo {
  /** The `id` of the default card. */
  defaultSourceId: string;
}

/** The account at the card processor through which an organiser is paid. */
export interface ConnectedAccountInfo {
  /** The bank accounts and debit cards that receive the payouts. */
  externalAccounts: { data: { id: string; last4: string }[] };
  requirements: {
    /** Null while payouts are enabled. */
    disabled_reason: string | null;
    /** What the card processor still asks for. */
    currently_due: string[];
  };
  payoutSchedule: {
    /** The weekday of payouts, in lower case: "monday". */
    weekly_anchor: string;
  };
  capabilities: {
    /** "active" when the account may take card payments. */
    card_payments: string;
    legacy_payments: boolean;
  };
}

/** The card processor's grant after an organiser connected an account. */
export interface ConnectGrantInfo {
  access_token: string;
  refresh_token: string;
  token_type: string;
  stripe_publishable_key: string;
  stripe_user_id: string;
  scope: string;
  livemode: boolean;
}

/** What a card payment for one kind of product costs. Both rates are percentages. */
export interface FeeTypeInfo {
  id: number;
  productType: EPaymentProductType;
  applicationFeeRate: number;
  transactionFeeRate: number;
  /** A fixed amount for each payment. */
  transferFee: number;
}

/** A payment that the user made. */
export interface PaymentInfo {
  id: number;
  onCreated: string;
  amount: number;
  /** The product's id is that of the event or package. A package's title is that of its training. */
  order: { product: { name: string; title?: string; id?: number; type?: EPaymentProductType } };
  /** For whom it was made, by full name, if not only for the payer: a child, or those who take part in a training. */
  child?: string;
  card: { brand: string; last4Digits: string };
  paymentStatus: EPaymentStatus;
}

/** Something that the user sells. */
export interface ProductInfo {
  /** The id of the event or package. */
  id: number;
  type?: EPaymentProductType;
  name: string;
  /** For a package, that of its training. */
  title?: string;
  onCreated: string;
  /** How many payments came in through the app. */
  chargeCount: number;
  /** How many of them were paid back. */
  refundCount?: number;
  /** A buyer waits for an answer to a request. */
  isRefundRequested?: boolean;
}

export interface ProductDetailsInfo {
  name: string;
  title: string;
  /** The group's name. */
  byCreated: string;
  type: EPaymentProductType;
  paymentReceived: number;
  refundIssued: number;
  transactionCost: number;
  total: number;
}

/** A payment for something that the user sells. */
export interface ProductPaymentInfo {
  id: number;
  user: { firstName: string; lastName: string; photo?: PhotoInfo };
  child?: PaymentInfo['child'];
  amount: number;
  order: { quantity: number };
  onCreated: string;
  status: EPaymentStatus;
}

export interface BalanceInfo {
  /** One for each currency ("usd"). */
  available: { amount: number; currency: string }[];
}

export interface PayoutInfo {
  arrivalDate: string;
  amount: number;
}
