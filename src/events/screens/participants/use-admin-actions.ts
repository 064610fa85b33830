import { openGlobalConfirmModal, openGlobalFailModal } from '@/foundation/common/actions';
import { ERSVPStatus } from '@/foundation/enums';
import { doubtAbout } from '@/foundation/http/failure';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import type { EventInfo, NoReplyInfo, RsvpInfo } from '../../records';
import { EventService } from '../../service';
import { answerForMember, changeAnswer, removeAnswer } from '../../shared/admin-answers';
import { hasAnswered, nameAndPhotoOf, type Participant } from './participant';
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
  const at = event;
  const tell = (text: string) => dispatch(openGlobalConfirmModal({ text, buttonText: 'Ok' }));
  /** Somebody else may have changed the answer meanwhile, so the list is read again too. */
  const onFailure = (error: unknown) => {
    void answers.reload();
    dispatch(openGlobalFailModal(error, { text: THIS_REQUEST_FAILED }));
  };
  const alertOf = (text: string) => (error: unknown) => {
    if (doubtAbout(error)) return onFailure(error);
    void answers.reload();
    handleAlert(text);
  };

  async function change({ id }: RsvpInfo, status: ERSVPStatus) {
    const reply = await changeAnswer(at, id, 0, status);
    if (status === ERSVPStatus.Going && reply === ERSVPStatus.Waiting) tell(IS_FULL);
    else await answers.reload();
  }

  async function answerFor({ id }: NoReplyInfo, status: ERSVPStatus) {
    await answerForMember(at, id, status);
    noReplies.remove(id);
    await answers.reload();
  }

  return {
    setStatus: (row: Participant, status: ERSVPStatus) =>
      hasAnswered(row)
        ? act(() => change(row, status), { onFailure: alertOf(NOT_CHANGED) })
        : act(() => answerFor(row, status), { onFailure: alertOf(NOT_ANSWERED) }),

    askToRemove: (row: Participant) =>
      confirm({
        headerText: 'Remove this user?',
        text: `Are you sure you want to remove ${nameAndPhotoOf(row).name} from the event?`,
        buttonText: 'Remove',
        act: () => removeAnswer(at, row.id).then(answers.reload),
        onFailure,
      }),

    /** Resolves to whether the request succeeded. */
    setGuests: ({ id, rsvpStatus }: RsvpInfo, guests: number) =>
      act(
        async () => {
          const now = await EventService.getRsvpDetails(at.id, id);
          if (now.rsvpStatus !== rsvpStatus) throw new Error('The answer has changed since the list was read.');
          await changeAnswer(at, id, guests, rsvpStatus);
          answers.change((all) => all.map((rsvp) => (rsvp.id === id ? { ...rsvp, guests } : rsvp)));
        },
        { withSpinner: false, onFailure },
      ),
  };
}
