import { openGlobalFailModal } from '@/foundation/common/actions';
import { ERSVPStatus } from '@/foundation/enums';
import { doubtAbout } from '@/foundation/http/failure';
import { handleAlert } from '@/foundation/reporting/alert';
import { useAppDispatch } from '@/foundation/store/hooks';
import { THIS_REQUEST_FAILED } from '@/members/texts/messages';
import { useAct } from '@/ui/form/use-act';
import { useConfirm } from '@/ui/form/use-confirm';
import { hasFee } from '../../fees';
import type { EventInfo, NoReplyInfo, RsvpInfo } from '../../records';
import { answerForMember, changeAnswer, readAnswers, removeAnswer } from '../../shared/admin-answers';
import { lacksPlace, NO_PLACE_TO_ADD } from '../../shared/no-place-left';
import { hasAnswered, nameAndPhotoOf, type Participant } from './participant';
import type { Participants } from './use-participants';

const { None } = ERSVPStatus;

const NOT_CHANGED = 'There was an error in changing the rsvp status. Please try again later.';
const NOT_ANSWERED = "There was an error in changing the user's status. Please try again later. ";

/** Somebody has answered since the list was read. */
class AnsweredMeanwhile extends Error {}

function whyNot(error: unknown): string {
  if (error instanceof AnsweredMeanwhile) return error.message;
  return lacksPlace(error) ? NO_PLACE_TO_ADD : THIS_REQUEST_FAILED;
}

/** An admin's actions on other people's RSVPs. Undefined until the event has loaded. */
export function useAdminActions(event: EventInfo | null, { answers, noReplies }: Participants) {
  const dispatch = useAppDispatch();
  const act = useAct();
  const confirm = useConfirm();
  if (!event) return undefined;
  const at = event;
  /** Somebody else may have changed the answer meanwhile, so the list is read again too. */
  const onFailure = (error: unknown) => {
    void answers.reload();
    if (error instanceof AnsweredMeanwhile) void noReplies.refresh();
    dispatch(openGlobalFailModal(error, { text: whyNot(error) }));
  };
  const alertOf = (text: string) => (error: unknown) => {
    if (error instanceof AnsweredMeanwhile || lacksPlace(error) || doubtAbout(error)) return onFailure(error);
    void answers.reload();
    handleAlert(text);
  };

  /**
   * An admin overrules only an answer that the list has shown: a newer one stays, with its guests. Gives whether there is
   * still something to do until the answer is as `wanted`, which for a removal is "None".
   */
  async function isStillToDo(row: Participant, wanted: ERSVPStatus): Promise<boolean> {
    const isRow = ({ id, memberId }: RsvpInfo) => (hasAnswered(row) ? id : memberId) === row.id;
    const now = (await readAnswers(at.id)).find(isRow)?.rsvpStatus ?? None;
    if (now === (hasAnswered(row) ? row.rsvpStatus : None)) return true;
    if (now === wanted) return false;
    throw new AnsweredMeanwhile(`${nameAndPhotoOf(row).name} has a new answer by now. Please look at the list again.`);
  }

  async function change(row: RsvpInfo, status: ERSVPStatus) {
    if (await isStillToDo(row, status)) await changeAnswer(at, row.id, 0, status);
    await answers.reload();
  }

  async function answerFor(row: NoReplyInfo, status: ERSVPStatus) {
    if (await isStillToDo(row, status)) await answerForMember(at, row.id, status);
    noReplies.remove(row.id);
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
        act: async () => {
          if (await isStillToDo(row, None)) await removeAnswer(at, row.id);
          // A member without an answer is back among those who have not replied.
          void noReplies.refresh();
          await answers.reload();
        },
        onFailure,
      }),

    /** Resolves to whether the request succeeded. */
    setGuests: (row: RsvpInfo, guests: number) =>
      act(
        async () => {
          const { id, rsvpStatus } = row;
          await isStillToDo(row, rsvpStatus);
          await changeAnswer(at, id, guests, rsvpStatus);
          answers.change((all) => all.map((rsvp) => (rsvp.id === id ? { ...rsvp, guests } : rsvp)));
          // A player who has paid already may have to pay for the new guests.
          if (hasFee(at)) void answers.reload();
        },
        { withSpinner: false, onFailure },
      ),
  };
}
