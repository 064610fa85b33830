import { useStore } from 'react-redux';
import { dispatchNavigateGroupChat } from '@/chat/actions';
import { useAsk } from '@/foundation/flows/ask';
import { handleAlert } from '@/foundation/reporting/alert';
import { action } from '@/foundation/store/actions';
import type { RootState } from '@/foundation/store/state';
import { useAct } from '@/ui/form/use-act';
import { REFRESH_SELECTED_GROUP_REQUEST } from '../../actions';
import type { GroupInfo } from '../../records';
import { selectedGroupOf } from '../../selectors';

const hasCompany = (group?: GroupInfo | null): group is GroupInfo => Boolean(group && group.membersCount > 1);

/** Opens the selected group's chat, which needs a second member. */
export function useGroupChat() {
  const store = useStore<RootState>();
  const ask = useAsk();
  const act = useAct();
  const open = (refuse: () => unknown) => {
    const group = selectedGroupOf(store.getState());
    return hasCompany(group) ? store.dispatch(dispatchNavigateGroupChat(group)) : refuse();
  };
  const sayUnavailable = () =>
    handleAlert('Chat unavailable', 'This group needs at least 2 connected users to be able to chat.');

  // Somebody may have joined since the group was read.
  const lookAgain = () =>
    act(async () => {
      await ask(action(REFRESH_SELECTED_GROUP_REQUEST));
      open(sayUnavailable);
    });
  return () => void open(lookAgain);
}
