import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { profileOf } from '@/user/selectors';
import { dispatchGetMyGroups } from '../actions';
import { myGroupsOf } from '../selectors';

/** The user's groups, in the form that `Page` takes. They load at app start, and `phase` describes that first load. */
export function useMyGroups() {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  const value = useAppSelector(myGroupsOf) ?? undefined;
  const phaseWithoutGroups = useAppSelector(({ ui }) => (ui.group.fetchingMyGroups ? 'loading' : 'failed'));
  const reload = async () => {
    if (userId) dispatch(dispatchGetMyGroups(userId));
  };
  return { value, phase: value ? 'ready' : phaseWithoutGroups, reload } as const;
}
