import { useStore } from 'react-redux';
import { useAsk } from '@/foundation/flows/ask';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { RootState } from '@/foundation/store/state';
import { useAct } from '@/ui/form/use-act';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { profileOf } from '@/user/selectors';
import { GET_MY_MEMBERS_REQUEST, GROUP_IS_LOST } from '../actions';
import { isGroupLost } from '../membership';
import { isGroupAdmin, isStandingLoading, selectedGroupOf } from '../selectors';

/**
 * What the user may do in the selected group, for a page that offers more to its admins. While `isLoading`, the page shows
 * none of its content, or the admins' buttons would push others away when they come. The rights are read again when the user
 * returns to the page.
 */
export function useStanding() {
  const dispatch = useAppDispatch();
  const groupId = useAppSelector(selectedGroupOf)?.id;
  useRefreshTriggers(['focus', 'network'], () => groupId && dispatch(action(GET_MY_MEMBERS_REQUEST, { groupId })));
  return { isAdmin: useAppSelector(isGroupAdmin) ?? false, isLoading: useAppSelector(isStandingLoading) };
}

/**
 * For a press whose effect depends on whether the user manages the selected group. Mostly that is known; else it is read
 * first, under the app's spinner, and a failure is said.
 */
export function useAsAdminOrNot() {
  const store = useStore<RootState>();
  const ask = useAsk();
  const act = useAct();
  return (go: (isAdmin: boolean) => void) => {
    const isAdmin = isGroupAdmin(store.getState());
    if (isAdmin !== undefined) return go(isAdmin);
    void act(async () => {
      await ask(action(GET_MY_MEMBERS_REQUEST));
      go(isGroupAdmin(store.getState()) ?? false);
    });
  };
}

/** For the `catch` of a read that is for a group's members only: finds out whether the user is none any more. */
export function useLostGroupNotice() {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  return (groupId: number) =>
    async (error: unknown): Promise<never> => {
      if (userId && (await isGroupLost(error, groupId, userId))) dispatch(action(GROUP_IS_LOST, { groupId }));
      throw error;
    };
}
