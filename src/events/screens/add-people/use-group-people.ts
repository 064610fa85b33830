import { GroupService } from '@/groups/service';
import type { MemberInfo } from '@/members/records';
import { byId, type ListOnShow, usePagedList } from '@/ui/lists/use-paged-list';

/** A group's admins and then its other members, as one list. Only the members are searched. */
export function useGroupPeople(groupId: number, search: string) {
  const admins = usePagedList(
    groupId,
    (_, next) => GroupService.getAdminsOnlyForGroup(groupId, next?.page ?? 1, next?.recordCount ?? 0),
    byId,
  );
  const hasAllAdmins = admins.metaData?.hasNextPage === false;
  const asksMembers = hasAllAdmins || search !== '';
  const members = usePagedList(
    asksMembers ? { groupId, search } : undefined,
    (_, next) => GroupService.getMembersOnlyForGroup(groupId, next?.page ?? 1, next?.recordCount, search),
    byId,
  );

  const awaitsMembers = asksMembers && members.phase === 'loading' && !members.metaData;
  // A user who has scrolled through several pages of admins keeps their position while the members load.
  const hasScrolled = search === '' && (admins.metaData?.pageNumber ?? 1) > 1;
  const paging = hasAllAdmins ? members : admins;
  const sections =
    awaitsMembers && !hasScrolled
      ? []
      : [
          ...(admins.metaData ? [{ title: 'Admins', data: admins.items }] : []),
          ...(members.metaData ? [{ title: 'Members', data: members.items }] : []),
        ];

  const list: ListOnShow<MemberInfo> = {
    items: sections.flatMap(({ data }) => data),
    phase: asksMembers && admins.phase === 'ready' ? members.phase : admins.phase,
    more: awaitsMembers ? 'loading' : paging.more,
    keyOf: byId,
    refresh: () => Promise.all([admins.refresh(), members.refresh()]),
    loadMore: paging.loadMore,
  };
  return { list, sections };
}
