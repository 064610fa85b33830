import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { useLater } from '@/ui/page/use-later';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../client/chat-client';
import type { ChatUserInfo } from '../records';

const ALERT_AFTER_MS = 1000;

const ONLY_ADMIN = {
  headerText: 'Cant leave channel',
  text: "You can't leave the channel when you are the only admin.",
  buttonText: 'OK',
};

/** Only its message: the whole of a failed request holds the user's token. */
function tellFailure(what: string, error: unknown) {
  noteFailure(error);
  handleAlert('Error', error instanceof Error ? `${what} ${error.message}` : what);
}

/**
 * Leaving a channel and removing somebody from it, for the rows of a menu: each asks first, half a second later, when the menu
 * has gone. The callbacks run when the chat service has agreed.
 */
export function useLeaveAndRemove(channel: ChatChannel) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  const later = useLater();
  const userId = String(useAppSelector(profileOf)?.id);

  function askToLeave(onLeft: () => void) {
    if (channel.data.created_by?.id === userId) {
      dispatch(openGlobalConfirmModal(ONLY_ADMIN));
      return;
    }
    confirm({
      headerText: 'Leave channel',
      text: 'Do you really want to leave the group channel?',
      buttonText: 'Leave',
      act: () =>
        channel
          .removeMembers([userId])
          .then(onLeft, (error) => later(() => tellFailure("Can't leave this channel", error), ALERT_AFTER_MS)),
    });
  }

  function askToRemove(member: ChatUserInfo, onRemoved?: () => void) {
    confirm({
      headerText: 'Remove member',
      text: `Do you really want to remove ${member.name} from the group channel?`,
      buttonText: 'Remove',
      act: () =>
        channel.removeMembers([member.id]).then(onRemoved, (error) => tellFailure("Can't remove this member", error)),
    });
  }

  return { askToLeave, askToRemove };
}
