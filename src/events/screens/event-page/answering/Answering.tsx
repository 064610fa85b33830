/*
 * Connects the answer state to what the user sees. The page data and one hook supply the state,
 * from which a bar variant is derived; the bar's presses go back to the hook, which names the
 * overlay to show. The sheets and dialogs all compare themselves with that single overlay value,
 * so no two are visible together. A request to open the confirm sheet at once arrives as a prop,
 * waits until the data can decide it, and is then reported as handled.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppSelector } from '@/foundation/store/hooks';
import { useNow } from '@/foundation/time/use-now';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { MemberBottomSheet } from '@/ui/pickers/MemberBottomSheet';
import type { EventPageData } from '../use-event-page';
import { BottomBar } from './BottomBar';
import { barVariantOf, offersPlace } from './bar-variant';
import { ConfirmGoing } from './ConfirmGoing';
import { JoinGroup } from './JoinGroup';
import { MemberButton } from './MemberButton';
import { useAnswering } from './use-answering';

interface AnsweringProps {
  page: EventPageData;
  /** The member for whom the bar opens. */
  memberId?: number;
  /** The user has pressed "Going?" on another screen. */
  opensToConfirm: boolean;
  /** Called once `opensToConfirm` has been handled, whether or not the sheet opened. */
  onOpenedToConfirm: () => void;
}

/** The bar at the foot of the event page, with the sheets and dialogs that follow from it. */
export function Answering({ page, memberId, opensToConfirm, onOpenedToConfirm }: AnsweringProps) {
  const { event, memberStatus, rsvp } = page;
  const pending = useAppSelector(({ common }) => common.pending);
  const answering = useAnswering(page, memberId);
  const { user, attendee, attendees, ownAnswer, joining, openConfirm, close } = answering;
  // True when there is a choice of attendee, or when the only attendee is somebody else. A single
  // attendee who is the user gives false, which hides both the member button and the name row.
  const isFamily = attendees.length > 1 || !attendee.isUser;
  // Sheets are hidden while the page is not focused, or they would cover a screen opened by a link or push message.
  const isFocused = useIsFocused();
  // Only the local value is masked. A sheet still set in the hook shows again when focus returns.
  const overlay = isFocused ? answering.overlay : undefined;

  // A failed RSVP phase counts as known too, otherwise the bar would stay empty for good after a
  // failure.
  const isKnown = memberStatus.checked && (rsvp.isRead || rsvp.phase === 'failed');
  // The variant depends on the clock as well as on the data, so it is computed from the time that
  // useNow passes in.
  const variant = useNow((now) => (isKnown ? barVariantOf(event, user, ownAnswer?.status, now) : 'empty'));

  // Waits out the loading phase even if an earlier read makes isKnown true, so the decision
  // doesn't rest on an answer that is being replaced.
  const isDecidable = opensToConfirm && isKnown && rsvp.phase !== 'loading';
  // As an effect event it sees the variant, event and callback of the latest render, so the effect
  // can depend on isDecidable alone.
  const openIfOffered = useEffectEvent(() => {
    // After a failure nothing opens, but the callback below still runs, so the request is not left
    // waiting.
    if (rsvp.phase === 'ready' && offersPlace(variant, event)) openConfirm();
    onOpenedToConfirm();
  });
  // The container responds by setting openModalConfirm to false, which turns isDecidable off again
  // and lets a later request trigger this once more.
  useEffect(() => {
    if (isDecidable) openIfOffered();
  }, [isDecidable]);

  // Losing focus hides the join sheet as well. Its hide callback is therefore passed on only while
  // focused, or leaving the page would count as finishing the prompt.
  return (
    <>
      <BottomBar
        event={event}
        guests={ownAnswer?.guests ?? 0}
        memberButton={isFamily ? <MemberButton onPress={answering.openAttendees} selectedMember={attendee} /> : null}
        onGoingPress={answering.onGoingPress}
        onJoinPress={joining.onJoinPress}
        onNotGoingPress={answering.onNotGoingPress}
        variant={variant}
      />
      <ConfirmGoing
        attendee={attendee}
        event={event}
        guests={answering.guests}
        notice={answering.notice}
        onClose={close}
        onPressConfirm={answering.onPressConfirm}
        onPressPayment={answering.onPressPayment}
        payment={answering.payment}
        pending={pending}
        setGuests={answering.setGuests}
        showsName={isFamily}
        user={user}
        visible={overlay === 'confirm'}
      />
      <MemberBottomSheet
        items={attendees}
        onSelect={answering.chooseAttendee}
        selectedItem={attendee}
        setVisible={close}
        visible={overlay === 'members'}
      />
      <JoinGroup
        groupName={event.group.name}
        groupPhoto={getPhoto(event.group.photo)}
        onClose={close}
        onJoinPress={joining.onJoinAndNext}
        onModalHide={() => isFocused && joining.onPromptHide()}
        onSkipPress={joining.onSkipPress}
        pending={pending}
        visible={overlay === 'join'}
      />
      <ConfirmModal
        buttonText="Add Card"
        cancel
        headerText="Add Payment Method"
        onPress={answering.onPressPayment}
        setVisible={close}
        text="You need to add a payment method to confirm your rsvp."
        visible={overlay === 'addPayment'}
      />
    </>
  );
}
