import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { ERSVPStatus } from '@/foundation/enums';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import type { EventInfo, NoReplyInfo, RsvpInfo } from '../../records';
import { EventService } from '../../service';
import { hasAnswered, type Participant } from './participant';
import type { Participants } from './use-participants';

const IS_FULL = "You have reached the max number of participants limit. You can't add any more members to Going.";
const NOT_CHANGED = 'There was an error in changing the rsvp status. Please try again later.';
const NOT_ANSWERED = "There was an error in changing the user's status. Please try again later. ";

/** An admin's actions on other people's RSVPs. Undefined until the event has loaded. */
export function useAdminActions(event: EventInfo | null, { answers, noReplies }: Participants) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const confirm = useConfirm();
  if (!event) return undefined;
  const { id: eventId, group } = event;
  const tell = (text: string) => dispatch(openGlobalConfirmModal({ text, buttonText: 'Ok' }));
  const onFailure = () => tell(THIS_REQUEST_FAILED);

  async function change({ id }: RsvpInfo, status: ERSVPStatus) {
    const reply = await EventService.updateRsvpByAdmin(group.id, eventId, id, 0, status);
    if (status === ERSVPStatus.Going && reply === ERSVPStatus.Waiting) tell(IS_FULL);
    else await answers.reload();
  }

  async function answerFor({ id }: NoReplyInfo, status: ERSVPStatus) {
    await EventService.createRsvpByAdmin(group.id, eventId, id, status);
    noReplies.remove(id);
    await answers.reload();
  }

  return {
    setStatus: (row: Participant, status: ERSVPStatus) =>
      hasAnswered(row)
        ? act(() => change(row, status), { onFailure: () => handleAlert(NOT_CHANGED) })
        : act(() => answerFor(row, status), { onFailure: () => handleAlert(NOT_ANSWERED) }),

    askToRemove: (rsvpId: number) =>
      confirm({
        headerText: 'Remove this user?',
        text: 'Are you sure you want to remove this user from the  event?',
        buttonText: 'Remove',
        act: () => EventService.deleteRsvp(group.id, eventId, rsvpId).then(answers.reload),
        onFailure,
      }),

    /** Resolves to whether the request succeeded. */
    setGuests: ({ id, rsvpStatus }: RsvpInfo, guests: number) =>
      act(
        async () => {
          await EventService.updateRsvpByAdmin(group.id, eventId, id, guests, rsvpStatus);
          answers.change((all) => all.map((rsvp) => (rsvp.id === id ? { ...rsvp, guests } : rsvp)));
        },
        { withSpinner: false, onFailure },
      ),
  };
}
