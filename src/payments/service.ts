import { EVendor } from '@/foundation/enums';
import { ApiClient } from '@/foundation/http/api-client';
import { type PagedList, wholePage } from '@/foundation/http/paged-list';
import { path } from '@/foundation/http/path';
import { encodeFields } from '@/foundation/http/query';
import { bodyOf } from '@/foundation/http/reply';
import { createCardToken } from './card-token';
import type {
  BalanceInfo,
  CardInfo,
  ConnectedAccountInfo,
  ConnectGrantInfo,
  CustomerInfo,
  FeeTypeInfo,
  PaymentInfo,
  PayoutInfo,
  ProductDetailsInfo,
  ProductInfo,
  ProductPaymentInfo,
} from './records';

// The API version of each group of endpoints.
const money = { version: '5.2' };
const products = { version: '5.5' };

const PAGE_SIZE = 20;

export interface CardPage {
  limit?: number;
  /** Card ids. */
  startingAfter?: string;
  endingBefore?: string;
}

const pageAt = async <Item>(address: string, query: object): Promise<PagedList<Item>> =>
  wholePage((await ApiClient.getData<PagedList<Item> | null>(address, query, products)).data);

/** The refund endpoint takes the payment status as a number. */
const PAID = 1;
const REFUND_REQUESTED = 2;

const updateRefund = async (paymentId: number, paymentStatus: number): Promise<unknown> =>
  bodyOf(await ApiClient.putData('/payments/updateRefund', { paymentId, paymentStatus }, money));

interface EventCharge {
  eventId: number;
  userId: number;
  /** A saved card. */
  source: string;
  amount: number;
  postalCode: string;
  applicationFeeAmount: number;
  rsvpId: number;
}

/** The payment requests. Showing errors and retrying are left to the callers. All amounts are cents. */
export const PaymentService = {
  // The organiser's payout account

  /** Null or a message string when the user has no account. */
  async getAccount(): Promise<ConnectedAccountInfo | string | null> {
    return (await ApiClient.getData<ConnectedAccountInfo | string | null>('/accounts', null, money)).data;
  },

  /** @unused */
  async deleteAccount(): Promise<unknown> {
    return bodyOf(await ApiClient.deleteData('/accounts', null, money));
  },

  /** A link that opens the account's page at the card processor once; empty without an account. */
  async getLoginLink(): Promise<string> {
    return (await ApiClient.getData<string>('/accounts/loginLink', null, money)).data;
  },

  /** Takes the code that the card processor gave the user on its page. */
  async authorize(code: string): Promise<ConnectGrantInfo> {
    const grant = { code, vender: EVendor.Stripe };
    return bodyOf(await ApiClient.postData<ConnectGrantInfo | null>('/accounts/authorize', grant, money));
  },

  async deauthorize(): Promise<unknown> {
    return bodyOf(await ApiClient.deleteData('/accounts/deauthorize', null, money));
  },

  async changePayoutSchedule({ weekly_anchor }: { weekly_anchor: string }): Promise<ConnectedAccountInfo> {
    const schedule = { accountSettingsPayoutsScheduleOptions: { interval: 'weekly', weekly_anchor } };
    return bodyOf(await ApiClient.putData<ConnectedAccountInfo | null>('/accounts', schedule, money));
  },

  async getBalance(): Promise<BalanceInfo> {
    return bodyOf(await ApiClient.getData<BalanceInfo | null>('/balances', null, money));
  },

  async getPayouts(): Promise<PayoutInfo[]> {
    return bodyOf(await ApiClient.getData<PayoutInfo[] | null>('/payouts', null, money));
  },

  // The user as a payer

  /** Empty, or status 404, when the user is not a customer of the card processor yet. */
  async getCustomer(): Promise<CustomerInfo | null> {
    const query = { customerType: EVendor.Stripe };
    return (await ApiClient.getData<CustomerInfo | null>('/customers', query, money)).data;
  },

  async postCustomer(): Promise<CustomerInfo> {
    const customer = { customerType: EVendor.Stripe };
    return bodyOf(await ApiClient.postData<CustomerInfo | null>('/customers', customer, money));
  },

  /** `source` is the id of the new default card. */
  async updateDefaultCard(source: string): Promise<CustomerInfo> {
    const customer = { customerType: EVendor.Stripe, source };
    return bodyOf(await ApiClient.putData<CustomerInfo | null>('/customers', customer, money));
  },

  /** Who has no card yet may get an answer without a body. */
  async getCard({ limit, startingAfter, endingBefore }: CardPage): Promise<CardInfo[]> {
    const query = { limit, startingAfter, endingBefore, vendorType: EVendor.Stripe };
    return (await ApiClient.getData<CardInfo[] | null>('/cards', query, money)).data ?? [];
  },

  createCardToken,

  /** `source` is a token from `createCardToken`. */
  async addCard(card: { source: string; name: string; postalCode: string }): Promise<CardInfo> {
    const { source, name, postalCode } = card;
    const body = { source, name, postalCode, vendorType: EVendor.Stripe };
    return bodyOf(await ApiClient.postData<CardInfo | null>('/cards', body, money));
  },

  async deleteCard(cardId: string): Promise<unknown> {
    const query = encodeFields({ CardId: cardId, vendorType: EVendor.Stripe });
    return bodyOf(await ApiClient.deleteData(`/cards?${query}`, null, money));
  },

  // What the user has paid

  async getPaymentsByUserId(userId: number, page?: number, recordCount?: number): Promise<PagedList<PaymentInfo>> {
    return pageAt(path`/users/${userId}/payments`, { page, limit: PAGE_SIZE, recordCount });
  },

  requestRefund: (paymentId: number, paymentStatus = REFUND_REQUESTED) => updateRefund(paymentId, paymentStatus),
  cancelRefundRequest: (paymentId: number, paymentStatus = PAID) => updateRefund(paymentId, paymentStatus),

  /** @unused Charges the card each time: send it by `writeOnce` with `isPayment`. */
  async payForEvent(charge: EventCharge): Promise<unknown> {
    const body = { ...charge, currency: 'usd', customerType: EVendor.Stripe };
    return bodyOf(await ApiClient.postData('/charges', body, money));
  },

  /** @unused */
  async getPaidTransactions(page: number): Promise<unknown> {
    return bodyOf(await ApiClient.getData('/payments/paid', { limit: PAGE_SIZE, page }, money));
  },

  // What the user has sold

  async getProductsByUserId(userId: number, page?: number, recordCount?: number): Promise<PagedList<ProductInfo>> {
    return pageAt(path`/users/${userId}/products`, { page, limit: PAGE_SIZE, recordCount });
  },

  async getProductDetails(userId: number, productId: number): Promise<ProductDetailsInfo> {
    const address = path`/users/${userId}/products/${productId}`;
    return bodyOf(await ApiClient.getData<ProductDetailsInfo | null>(address, null, products));
  },

  /** All payments for a product, in practice on one page. */
  async getProductPayments(
    userId: number,
    productId: number,
    page?: number,
    recordCount?: number,
  ): Promise<PagedList<ProductPaymentInfo>> {
    return pageAt(path`/users/${userId}/products/${productId}/payments`, { limit: 9999, page, recordCount });
  },

  /** Gives the buyer the whole amount back. */
  async refund(userId: number, productId: number, paymentId: number): Promise<unknown> {
    const address = path`/users/${userId}/products/${productId}/payments/${paymentId}`;
    return bodyOf(await ApiClient.putData(address, { refundReason: 'requested_by_customer' }, products));
  },

  /** @unused */
  async getReceviedTransactions(page: number): Promise<unknown> {
    return bodyOf(await ApiClient.getData('/payments/received', { limit: PAGE_SIZE, page }, money));
  },

  /** @unused */
  async getReceivedDetails(eventId: number, page: number): Promise<unknown> {
    return bodyOf(await ApiClient.getData('/payments/received/details', { limit: PAGE_SIZE, eventId, page }, money));
  },

  /** @unused */
  async getReceivedSummary(eventId: number): Promise<unknown> {
    return bodyOf(await ApiClient.getData('/payments/received/summary', { eventId }, money));
  },

  /** What card payments cost, for each kind of product. */
  async getFees(): Promise<FeeTypeInfo[]> {
    return bodyOf(await ApiClient.getData<FeeTypeInfo[] | null>('/fees', null, products));
  },
};
