import { useAsk } from '@/foundation/flows/ask';
import { action } from '@/foundation/store/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import { GET_SUBGROUPS_REQUEST } from '@/groups/actions';
import {
  isClubAdmin,
  isManagedBy,
  myGroupsOf,
  openingPhaseOf,
  selectedGroupOf,
  selectedMemberOf,
} from '@/groups/selectors';
import { usePageData } from '@/ui/page/use-page-data';
import { MemberService } from '../service';

/** The subgroups of the selected group's club, from the store. They are requested if the store has none yet. */
export function useClubSubgroups() {
  const ask = useAsk();
  const groupId = useAppSelector(selectedGroupOf)?.id;
  // A group that is still opening requests them itself, and would cancel an earlier request.
  const isOpening = useAppSelector(openingPhaseOf) === 'loading';
  const value = useAppSelector(({ group }) => group.selectedGroupMetaData?.subGroups);
  const { phase, reload } = usePageData(value || isOpening ? undefined : groupId, () =>
    ask(action(GET_SUBGROUPS_REQUEST)),
  );
  return { value, phase, reload };
}

/** All groups of a club, each with whether the member belongs to it. */
export const useMemberGroups = (clubId: number | undefined, memberId: number) =>
  usePageData(
    clubId ? { clubId, memberId } : undefined,
    async (query) => (await MemberService.getSubgroupsByMemberId(query))?.groups ?? [],
  );

/**
 * The groups of a club in which the user can put a member: those that the user manages, or all for an admin of the
 * whole club. While the user's rights are not known, all are offered and the back end decides.
 */
export function useOfferedSubgroups<Group extends { id: number }>(groups: Group[]): Group[] {
  const actor = useAppSelector(selectedMemberOf);
  const managesClub = useAppSelector(isClubAdmin);
  const myGroups = useAppSelector(myGroupsOf);
  if (managesClub || !actor || !myGroups) return groups;
  return groups.filter(({ id }) => myGroups.some((group) => group.id === id && isManagedBy(group, actor.id)));
}
