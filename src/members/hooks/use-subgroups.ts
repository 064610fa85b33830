import { useAsk } from '@/foundation/flows/ask';
import { action } from '@/foundation/store/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dispatchSelectGroup, GET_SUBGROUPS_REQUEST } from '@/groups/actions';
import { myMembersOf, openingPhaseOf, selectedGroupOf } from '@/groups/selectors';
import { usePageData } from '@/ui/page/use-page-data';
import { MemberService } from '../service';

/** The subgroups of the selected group's club, from the store. They are requested if the store has none yet. */
export function useClubSubgroups() {
  const ask = useAsk();
  const dispatch = useAppDispatch();
  const groupId = useAppSelector(selectedGroupOf)?.id;
  const hasMembers = useAppSelector(myMembersOf).length > 0;
  const openingPhase = useAppSelector(openingPhaseOf);
  const value = useAppSelector(({ group }) => group.selectedGroupMetaData?.subGroups);
  const { phase, reload } = usePageData(value || !hasMembers ? undefined : groupId, () =>
    ask(action(GET_SUBGROUPS_REQUEST)),
  );
  // Subgroups are read only for a member of the group. Without one, another try has to begin with the group itself.
  if (!value && !hasMembers && openingPhase !== 'loading') {
    return { value, phase: 'failed' as const, reload: async () => void dispatch(dispatchSelectGroup(groupId)) };
  }
  return { value, phase, reload };
}

/** All groups of a club, each with whether the member belongs to it. */
export const useMemberGroups = (clubId: number | undefined, memberId: number) =>
  usePageData(
    clubId ? { clubId, memberId } : undefined,
    async (query) => (await MemberService.getSubgroupsByMemberId(query))?.groups ?? [],
    { reloadOn: ['focus', 'network'] },
  );
