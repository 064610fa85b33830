/*
 * Runs the menu of the participant list: `openMenu` remembers the pressed row and shows its sheet,
 * and a press on an item runs the matching entry of `acts`. Changes go through the admin actions,
 * while viewing and messaging lead to other pages. The sheet and the guest editor share the
 * `shown` state, so one replaces the other.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { ERSVPStatus } from '@/foundation/enums';
import { push } from '@/foundation/navigation/service';
import { useAppDispatch } from '@/foundation/store/hooks';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { TextBody } from '@/ui/text/texts';
import { headCountOf, limitOf } from '../../capacity';
import type { RsvpInfo } from '../../records';
import { EditGuestModal } from './EditGuestModal';
import { hasAnswered, nameAndPhotoOf, type Participant, playerParamsOf } from './participant';
import { ACTION_LABELS, actionsFor, mostGuestsFor, type RowAction, type RowContext } from './row-actions';
import { withStatus } from './tabs';
import { useAdminActions } from './use-admin-actions';
import type { Participants } from './use-participants';

/** The sheet of a row, and the guest editor that it leads to. The screen draws `menu`. */
export function useRowMenu(context: RowContext, participants: Participants) {
  const { event } = context;
  const dispatch = useAppDispatch();
  // Undefined while the event loads, so the `admin?.` calls below do nothing until then.
  const admin = useAdminActions(event, participants);
  // The row as it was when pressed, which a reload does not replace. The admin actions compare
  // this copy with a fresh read to notice an answer given meanwhile. It also outlives `close`,
  // which clears only `shown`.
  const [chosen, setChosen] = useState<Participant>();
  const [shown, setShown] = useState<'sheet' | 'guests'>();
  const [isSending, setSending] = useState(false);
  const close = () => setShown(undefined);
  // Stays undefined for a member without an answer, for whom the guest editor is not drawn at all.
  const rsvp = chosen && hasAnswered(chosen) ? chosen : undefined;
  // Counted from the current list and not from the chosen row, so the editor's maximum follows
  // each reload.
  const goingTotal = headCountOf(withStatus(participants.answers.value ?? [], ERSVPStatus.Going));

  const acts: Record<RowAction, (row: Participant) => unknown> = {
    view: (row) => push('ViewPlayerInfo', playerParamsOf(row, event?.group.id)),
    notGoing: (row) => admin?.setStatus(row, ERSVPStatus.NotGoing),
    going: (row) => admin?.setStatus(row, ERSVPStatus.Going),
    waitlist: (row) => admin?.setStatus(row, ERSVPStatus.Waiting),
    remove: (row) => admin?.askToRemove(row),
    // Has to come after the sheet's own `close`, which would otherwise set `shown` back to
    // undefined and hide the editor. That is why this item alone has `closesFirst`.
    guests: () => setShown('guests'),
    message: () => rsvp && dispatch(dispatchNavigatePrivateChat(rsvp.user.id)),
  };

  async function sendGuests(answer: RsvpInfo, guests: number) {
    setSending(true);
    // After a failure the editor stays open with its count, and the next line makes it ready for
    // another try.
    if (await admin?.setGuests(answer, guests)) close();
    setSending(false);
  }

  return {
    openMenu: (row: Participant) => {
      setChosen(row);
      setShown('sheet');
    },
    menu: (
      <>
        <PickerModal accessibilityLabel="Participant options" setModalVisible={close} visible={shown === 'sheet'}>
          {chosen ? (
            <>
              <SheetHead row={chosen} />
              {actionsFor(chosen, context).map((action) => (
                <PickerModalItem
                  closesFirst={action === 'guests'}
                  key={action}
                  label={ACTION_LABELS[action]}
                  onPress={() => acts[action](chosen)}
                />
              ))}
            </>
          ) : null}
        </PickerModal>
        {rsvp && event ? (
          <EditGuestModal
            initialGuestCount={rsvp.guests}
            isLimited={limitOf(event) !== undefined}
            isVisible={shown === 'guests'}
            maxGuestCount={mostGuestsFor(rsvp, event, goingTotal)}
            onClose={close}
            onSubmit={(guests) => sendGuests(rsvp, guests)}
            pending={isSending}
          />
        ) : null}
      </>
    ),
  };
}

/**
 * Takes the name from the row just as the removal question does, so both speak of the same person.
 * A long name is cut to one line.
 */
function SheetHead({ row }: { row: Participant }) {
  const { name, photo } = nameAndPhotoOf(row);
  return (
    <View style={styles.head}>
      <ImageWrapper borderRadius={16} height={32} photoUrl={photo} type="avatar" width={32} />
      <TextBody numberOfLines={1} style={styles.name} weight={1}>
        {name}
      </TextBody>
    </View>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 56, paddingHorizontal: 16 },
  name: { flex: 1 },
});
