import { useAsk } from '@/foundation/flows/ask';
import { action } from '@/foundation/store/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import { GET_SUBGROUPS_REQUEST } from '@/groups/actions';
import { usePageData } from '@/ui/page/use-page-data';
import { MemberService } from '../service';
import { useActing } from './use-acting';

/** The subgroups of the selected group's club, as the store has them. Where it has none yet, they are asked for. */
export function useClubSubgroups() {
  const ask = useAsk();
  const groupId = useActing()?.group.id;
  const value = useAppSelector(({ group }) => group.selectedGroupMetaData?.subGroups);
  const { phase, reload } = usePageData(value ? undefined : groupId, () => ask(action(GET_SUBGROUPS_REQUEST)));
  return { value, phase, reload };
}

/** All groups of a club, each with whether the member belongs to it. */
export const useMemberGroups = (clubId: number | undefined, memberId: number) =>
  usePageData(
    clubId ? { clubId, memberId } : undefined,
    async (query) => (await MemberService.getSubgroupsByMemberId(query))?.groups ?? [],
    { reloadOn: ['focus', 'network'] },
  );
