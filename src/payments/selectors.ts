import type { RootState } from '@/foundation/store/state';
import type { StoredData } from '@/foundation/store/stored';
import { getCardsAction, getOrCreateCustomerIdAction, getStripeAccount } from './actions';
import type { CardInfo, ConnectedAccountInfo } from './records';

export const cardsOf = ({ stripe }: RootState) => stripe.cards;

/** The id of the default card: empty when there is none, and undefined until it is known. */
export const defaultCardOf = ({ stripe }: RootState) => stripe.customer?.defaultSourceId;

/** The user's saved cards. Which one is the default is part of the customer, so both are read. */
export const savedCards: StoredData<CardInfo[]> = {
  valueOf: cardsOf,
  phaseOf: ({ stripe: { cardsPhase, customerPhase } }) =>
    cardsPhase === 'loading' || customerPhase === 'ready' ? cardsPhase : customerPhase,
  requests: [getCardsAction(), getOrCreateCustomerIdAction()],
};

/** The card that pays unless the user picks another: the default one, or else the first. Null when there is none. */
export const usualCard: StoredData<CardInfo | null> = {
  ...savedCards,
  valueOf: ({ stripe: { cards, customer } }) =>
    cards && customer && (cards.find(({ id }) => id === customer.defaultSourceId) ?? cards[0] ?? null),
};

export const payoutAccountOf = ({ stripe }: RootState) => stripe.account;

/** The user's payout account; null when there is none. */
export const payoutAccount: StoredData<ConnectedAccountInfo | null> = {
  valueOf: payoutAccountOf,
  phaseOf: ({ stripe }) => stripe.accountPhase,
  requests: [getStripeAccount()],
};

export const accountStatusOf = ({ stripe }: RootState) => stripe.accountStatus;
