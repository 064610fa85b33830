import type { RootState } from '@/foundation/store/state';

/** The user's saved cards. */
export const cardsOf = ({ stripe }: RootState) => stripe.cards;

export const hasCardsReadFailed = ({ stripe }: RootState) => stripe.hasCardsReadFailed;

/** The id of the default card; empty when there is none. */
export const defaultCardOf = ({ stripe }: RootState) => stripe.customer?.defaultSourceId ?? '';

/** The user's payout account; null when there is none. */
export const payoutAccountOf = ({ stripe }: RootState) => stripe.account;

/** The account could not be read, and there is none from an earlier read. */
export const isPayoutAccountUnknown = ({ stripe }: RootState) => stripe.hasAccountReadFailed && !stripe.account;

export const accountStatusOf = ({ stripe }: RootState) => stripe.accountStatus;
