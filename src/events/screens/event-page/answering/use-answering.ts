import { useRef, useState } from 'react';
import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { EEventType, EGroupPrivacy, ERSVPStatus, EventPaymentType } from '@/foundation/enums';
import { statusOf } from '@/foundation/http/failure';
import { holdSession } from '@/foundation/http/session';
import { handleAlert } from '@/foundation/reporting/alert';
import { quietly } from '@/foundation/storage/quietly';
import { type Action, action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { afterPause } from '@/foundation/time/pause';
import { myGroupsOf, viewedAsOf } from '@/groups/selectors';
import { GroupService } from '@/groups/service';
import { newTotalQuestion, paymentInDoubt } from '@/payments/shared/payment-questions';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { useLateOutcome } from '@/ui/page/use-late-outcome';
import { useLater } from '@/ui/page/use-later';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { profileOf } from '@/user/selectors';
import { GET_MY_RSVPS_REQUEST } from '../../../actions';
import { guestsWithin, isFull } from '../event-state';
import type { EventPageData } from '../use-event-page';
import { amountDue, lacksPayment, type NewTerms, type RsvpChoice } from './answer-request';
import {
  type Attendee,
  type EventUser,
  familyOf,
  firstToAnswer,
  invitedAmong,
  isInvitedTo,
  ownAnswerOf,
  unusedPlacesIn,
} from './attendees';
import { type AnswerOutcome, sendAnswer, whyRefused } from './send-answer';
import { useJoinPrompt } from './use-join-prompt';
import { usePayment } from './use-payment';

const { Going, NotGoing } = ERSVPStatus;

// A dialog cannot open while another is still on the screen.
const SHEET_GONE_MS = 500;
const DECLINED_AFTER_MS = 1000;

const NOBODY = { id: 0, firstName: '', lastName: '', photo: null };

/** The sheet or dialog that is open. There is at most one. */
type Overlay = 'confirm' | 'join' | 'members' | 'addPayment';

/** Of a payment in doubt: what is known of it, and what the user can do; nothing where the general words hold. */
function factsAndAdvice(isSaved: boolean, status: ERSVPStatus): [facts?: string, advice?: string] {
  if (isSaved) return ['Your answer was saved, but we could not check the payment.'];
  if (status !== NotGoing) return [];
  return [
    'Your earlier answer may still arrive, and your card may have been charged.',
    'Please answer again in a few minutes.',
  ];
}

/** The RSVP flow that starts in the bottom bar: joining the group, guests, payment method, and the result. */
export function useAnswering(page: EventPageData, memberId?: number) {
  const { event, userId, memberStatus, rsvp, refreshAnswers } = page;
  const dispatch = useAppDispatch();
  const act = useAct();
  const ask = useConfirm();
  const later = useLater();
  const isInMyGroups = useAppSelector((state) => myGroupsOf(state)?.some(({ id }) => id === event.group.id));
  const { payment, openChoice, readCardsAgain } = usePayment(event.paymentType);
  const [chosenGuests, setGuests] = useState(0);
  const guests = guestsWithin(event, chosenGuests);
  const [overlay, setOverlay] = useState<Overlay>();
  /** Why the sheet has come back. */
  const [notice, setNotice] = useState<string>();
  const close = () => setOverlay(undefined);

  const family = familyOf(event, memberStatus.items, useAppSelector(profileOf) ?? NOBODY, rsvp.items);
  const user: EventUser = {
    ...memberStatus,
    id: userId,
    isInvited: isInvitedTo(event, { ...memberStatus, id: userId }, rsvp.isRead ? rsvp.items : undefined),
    family,
    unusedPlaces: unusedPlacesIn(rsvp.items),
  };
  const attendees = invitedAmong(event, user, rsvp.items);
  const [chosen, setChosen] = useState<Attendee>();
  const viewedAs = useAppSelector(viewedAsOf);
  const attendee =
    attendees.find(({ id }) => id === chosen?.id) ??
    // The user may have become a member since.
    attendees.find(({ isUser }) => isUser && chosen?.isUser) ??
    firstToAnswer(event, attendees, rsvp.items, memberId ?? viewedAs?.id);
  // The bar stays with the attendee for whom it begins, whatever is answered then.
  const isFamilyKnown = memberStatus.checked && !memberStatus.hasFailed && rsvp.isRead;
  if (isFamilyKnown && !chosen && attendees.length > 1) setChosen(attendee);
  const ownAnswer = ownAnswerOf(rsvp.items, attendee, family);
  const choiceOf = (status: RsvpChoice['status']): RsvpChoice => ({ event, user, attendee, status, guests, payment });

  /** From here on, nothing but the user's own choice changes for whom the answer is. */
  function openConfirm(notice?: string) {
    setChosen(attendee);
    setNotice(notice);
    setOverlay('confirm');
  }

  /** The choice was made for another price, or for a place on the waitlist. */
  function askAgain(choice: RsvpChoice, { shows, why }: NewTerms) {
    if (shows === 'sheet') return openConfirm(why);
    ask({ ...newTotalQuestion(why, amountDue(choice) ?? 0), act: () => answerOnce(choice), withSpinner: false });
  }

  function readAnswers() {
    dispatch(action(GET_MY_RSVPS_REQUEST));
    return refreshAnswers();
  }
  const awaitOutcome = useLateOutcome(readAnswers);

  /** These timers are not cancelled on unmount: a user who has left the page must still see the failure. */
  function showFailure(outcome: AnswerOutcome, { status }: RsvpChoice) {
    const tell = (dialog: Action) => afterPause(SHEET_GONE_MS, () => dispatch(dialog));
    if (outcome.is === 'declined') afterPause(DECLINED_AFTER_MS, () => handleAlert('Error', outcome.message));
    if (outcome.is === 'refused') tell(openGlobalConfirmModal({ text: outcome.why, buttonText: 'Ok' }));
    if (outcome.is === 'paymentOpen') {
      const dialog = paymentInDoubt('Payment not confirmed', ...factsAndAdvice(outcome.isSaved, status));
      tell(openGlobalConfirmModal({ ...dialog, onBackdropPress: readAnswers }));
      awaitOutcome();
    }
    if (outcome.is === 'failed') tell(openGlobalFailModal(outcome.error));
    // What got no reply may still arrive.
    if (outcome.is === 'failed' && statusOf(outcome.error) === undefined) awaitOutcome();
  }

  async function answer(choice: RsvpChoice) {
    // The bar stays with this attendee, also where the family was not known before.
    setChosen(choice.attendee);
    const checkSession = holdSession();
    const sent = await sendAnswer(choice);
    checkSession();
    if (sent.is === 'answered' && sent.answer) rsvp.take(sent.answer);
    const refreshed = readAnswers();
    // An admin pays nothing, and may have lost that role: then the next try must show the price.
    if (sent.is === 'failed') void memberStatus.refresh();
    if (choice.payment.type === 'card' && (sent.is === 'failed' || sent.is === 'declined')) void readCardsAgain();
    const why = sent.is === 'failed' && (await whyRefused(choice, sent.error));
    const outcome: AnswerOutcome = why ? { is: 'refused', why } : sent;
    // The sheet stays until the page shows the new answer or price, or it would ask "Going?" once more. A refusal speaks of
    // what stands by now too.
    if (['answered', 'toConfirm', 'refused'].includes(outcome.is)) await refreshed;
    close();
    if (outcome.is === 'toConfirm') later(() => askAgain(outcome.choice, outcome), SHEET_GONE_MS);
    else showFailure(outcome, choice);
  }
  const answerOnce = (choice: RsvpChoice) => void act(() => answer(choice));

  async function going() {
    const isInGroup = isInMyGroups || memberStatus.isMember;
    const group = isInGroup ? undefined : await quietly(GroupService.getGroupById(event.group.id));
    if (group?.groupPrivacy === EGroupPrivacy.Public) setOverlay('join');
    // The waitlist costs nothing, so there is nothing to confirm.
    else if (isFull(event) && (isInGroup || group)) await answer(choiceOf(Going));
    else openConfirm();
  }

  const joining = useJoinPrompt(page, {
    close,
    openConfirm: () => openConfirm(),
    goOnWaitlist: () => answerOnce(choiceOf(Going)),
  });

  function notGoing() {
    if (!ownAnswer || event.eventType === EEventType.PrivateEvent) return answerOnce(choiceOf(NotGoing));
    const text = 'You will need to request a refund to organizer if necessary.';
    ask({ headerText: 'Change your status?', text, act: () => answerOnce(choiceOf(NotGoing)), withSpinner: false });
  }

  function confirm() {
    const choice = choiceOf(Going);
    if (!lacksPayment(choice)) return answerOnce(choice);
    if (payment.type === undefined && payment.hasChoice) return choosePayment();
    close();
    later(() => setOverlay('addPayment'), SHEET_GONE_MS);
  }

  // The sheet comes back after the choice of a card, however the user has left that screen.
  const isChoosingPayment = useRef(false);
  useRefreshTriggers(['focus'], () => {
    if (isChoosingPayment.current) setOverlay('confirm');
    isChoosingPayment.current = false;
  });
  function choosePayment() {
    if (event.paymentType === EventPaymentType.CashOnly)
      return handleAlert('Cash only', "You can't change the payment method because the host only accepts cash.");
    close();
    isChoosingPayment.current = true;
    openChoice();
  }

  return {
    user,
    attendee,
    attendees,
    ownAnswer,
    guests,
    setGuests,
    payment,
    overlay,
    notice,
    openConfirm,
    openAttendees: () => setOverlay('members'),
    close,
    /** By its position in `attendees`. */
    chooseAttendee: (position: number) => {
      const next = attendees[position];
      if (next?.id === attendee.id) return;
      setChosen(next);
      setGuests(0);
    },
    onGoingPress: () => void act(going),
    onNotGoingPress: notGoing,
    joining,
    onPressConfirm: confirm,
    onPressPayment: choosePayment,
  };
}
