import { call, put, select } from 'typed-redux-saga';
import { checkTimeout } from '@/foundation/common/check-timeout';
import { DONE, TOLD } from '@/foundation/flows/outcome';
import { oneAtATime } from '@/foundation/flows/waiting';
import { whilePending } from '@/foundation/flows/while-pending';
import { isEmptyAnswer } from '@/foundation/http/failure';
import { newRecord } from '@/foundation/http/new-record';
import { writeOnce } from '@/foundation/http/write-once';
import { navigationRef } from '@/foundation/navigation/router';
import type { Routes } from '@/foundation/navigation/routes';
import { closeScreen, navigate, screenOnShow } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { clearRedirectRoute, getRedirectroute, parseRedirectRoute } from '@/foundation/storage/redirect-route';
import { action } from '@/foundation/store/actions';
import { REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import * as does from '../actions';
import { cardRefusalReason } from '../card-refusal';
import type { CardEntryInfo, CardInfo } from '../records';
import { cardsOf, defaultCardOf } from '../selectors';
import { PaymentService } from '../service';
import { readAllCards, readCardsAgain } from './cards';

export const addCardFlow = () =>
  oneAtATime(does.STRIPE_ADD_CARD_REQUEST, ({ cardInfo, onAdded }) => whilePending(add(cardInfo, onAdded)));

function* add(typed: CardEntryInfo, onAdded?: (card: CardInfo) => void) {
  const form = yield* call(screenOnShow);
  let card: CardInfo;
  try {
    card = yield* call(save, typed, yield* select(cardsOf));
  } catch (error) {
    yield* checkTimeout(error);
    const message = error instanceof Error && !isEmptyAnswer(error) ? error.message : REQUEST_FAILED_MESSAGE;
    const reason = cardRefusalReason(error) ?? message;
    yield* call(handleAlert, 'Card error', reason, [{ text: 'OK' }]);
    yield* put(action(does.STRIPE_ADD_CARD_FAILURE));
    yield* readCardsAgain();
    return TOLD;
  }
  // A read that began before the card was saved finds the list changed, and is made again.
  const others = (yield* select(cardsOf))?.filter(({ id }) => id !== card.id) ?? [];
  yield* put(action(does.STRIPE_GET_CARD_SUCCESS, { cards: [card, ...others] }));
  // The card is saved, so an error from here on must not be shown as a failure to save it.
  try {
    yield* call(closeScreen, form);
    if (onAdded) yield* call(onAdded, card);
    yield* call(returnToEvent);
  } catch (error) {
    noteFailure(error);
  }
  yield* put(does.getCardsAction());
  // The back end makes the first card the default.
  if (!(yield* select(defaultCardOf))) yield* put(does.getOrCreateCustomerIdAction());
  return DONE;
}

async function save(typed: CardEntryInfo, listed?: CardInfo[]): Promise<CardInfo> {
  const { cardNumber, expMonth, expYear, cvc, name, addressZip: postalCode } = typed;
  const { id } = await PaymentService.createCardToken({ cardNumber, expMonth, expYear, cvc });
  const ending = cardNumber.slice(-4);
  return writeOnce({
    send: () => PaymentService.addCard({ source: id, name, postalCode }),
    ...newRecord({
      list: readAllCards,
      isIt: ({ last4 }) => last4 === ending,
      listed,
    }),
    whether: 'your card was saved',
    what: { ending, name, postalCode },
  });
}

/** A user who added the card in order to pay for an event returns to it, with the confirmation open. */
async function returnToEvent(): Promise<void> {
  const stored = await getRedirectroute();
  if (!stored) return;
  const event = eventInStack() ?? storedEvent(stored);
  if (event) navigate('EventPage', { ...event, openModalConfirm: true });
  await clearRedirectRoute();
}

type EventRoute = Routes['EventPage'];

/** The params of the event page that is below the card form in the stack. */
function eventInStack(): EventRoute | undefined {
  const root = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  return root?.routes.findLast(({ name }) => name === 'EventPage')?.params as EventRoute | undefined;
}

function storedEvent(text: string): EventRoute | undefined {
  const route = parseRedirectRoute(text);
  const event = route?.name === 'EventPage' ? (route.params as Partial<EventRoute>) : {};
  return event.eventInfo && Number.isInteger(event.eventInfo.id) ? { eventInfo: event.eventInfo } : undefined;
}
