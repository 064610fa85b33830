import { call, put, select } from 'typed-redux-saga';
import { DONE } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { statusOf } from '@/foundation/http/failure';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { type Action, action } from '@/foundation/store/actions';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import * as does from '../actions';
import type { CustomerInfo } from '../records';
import { cardsOf, defaultCardOf } from '../selectors';
import { type CardPage, PaymentService } from '../service';
import { fail, readLatest } from './flow-helpers';

/** Cards are saved under a customer of the card processor, which is created on first use. */
async function getOrCreateCustomer() {
  const known = await PaymentService.getCustomer().catch((error) => {
    if (statusOf(error) !== 404) throw error;
    return null;
  });
  return known || (await PaymentService.postCustomer());
}

export const getOrCreateCustomerIdFlow = () =>
  oneAtATime([does.STRIPE_CUSTOMER_ID_REQUEST, GET_PROFILE_SUCCESS], function* () {
    try {
      const customer = yield* readLatest(getOrCreateCustomer, ({ stripe }) => stripe.customer);
      yield* put(action(does.STRIPE_CUSTOMER_ID_SUCCESS, { customer }));
    } catch (error) {
      yield* fail(error, action(does.STRIPE_CUSTOMER_ID_FAILURE));
    }
  });

const DEFAULT_CARD_LIMIT = 10;

/** More than anybody has: for looking whether a card is there. */
export const readAllCards = () => PaymentService.getCard({ limit: 100 });

export const getCardsFlow = () =>
  oneAtATime<object>([does.STRIPE_GET_CARD_REQUEST, GET_PROFILE_SUCCESS], function* (asked: Action<CardPage>) {
    const { limit, startingAfter, endingBefore } = asked;
    try {
      const page = { limit: limit || DEFAULT_CARD_LIMIT, startingAfter, endingBefore };
      const cards = yield* readLatest(() => PaymentService.getCard(page), cardsOf);
      yield* put(action(does.STRIPE_GET_CARD_SUCCESS, { cards }));
    } catch (error) {
      yield* fail(error, action(does.STRIPE_GET_CARD_FAILURE));
    }
  });

/** After a failed change: it may have been made although its response was lost. */
export function* readCardsAgain() {
  yield* put(does.getCardsAction());
  yield* put(does.getOrCreateCustomerIdAction());
}

export const removeCardFlow = () =>
  oneAtATime(does.STRIPE_REMOVE_CARD_REQUEST, ({ cardId }) => whilePending(remove(cardId)));

function* remove(cardId: string) {
  try {
    yield* call(doOnce, {
      send: () => PaymentService.deleteCard(cardId),
      isDone: async () => (await readAllCards()).every(({ id }) => id !== cardId),
      whether: 'the card was removed',
      what: cardId,
    });
    yield* put(action(does.STRIPE_REMOVE_CARD_SUCCESS));
    const cards = yield* select(cardsOf);
    if (cards) yield* put(action(does.STRIPE_GET_CARD_SUCCESS, { cards: cards.filter(({ id }) => id !== cardId) }));
    // The back end has made another card the default.
    if ((yield* select(defaultCardOf)) === cardId) yield* put(does.getOrCreateCustomerIdAction());
    return DONE;
  } catch (error) {
    yield* readCardsAgain();
    return yield* fail(error, action(does.STRIPE_REMOVE_CARD_FAILURE));
  }
}

export const changeDefaultCardFlow = () =>
  oneAtATime(does.STRIPE_CHANGE_DEFAULT_CARD_REQUEST, ({ cardId }) => whilePending(changeDefault(cardId)));

function* changeDefault(cardId: string) {
  try {
    const customer = yield* call(writeOnce<CustomerInfo>, {
      send: () => PaymentService.updateDefaultCard(cardId),
      find: async () => {
        const known = await PaymentService.getCustomer();
        return known?.defaultSourceId === cardId ? known : undefined;
      },
      whether: 'your default card was changed',
      what: cardId,
    });
    yield* put(action(does.STRIPE_CUSTOMER_ID_SUCCESS, { customer }));
    yield* put(action(does.STRIPE_CHANGE_DEFAULT_CARD_SUCCESS));
    return DONE;
  } catch (error) {
    yield* readCardsAgain();
    return yield* fail(error, action(does.STRIPE_CHANGE_DEFAULT_CARD_FAILURE));
  }
}
