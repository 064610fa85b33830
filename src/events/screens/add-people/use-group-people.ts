import { matchesSearch } from '@/foundation/text/search';
import { GroupService } from '@/groups/service';
import type { MemberInfo } from '@/members/records';
import { byId, type ListOnShow, type PagedItems, usePagedList } from '@/ui/lists/use-paged-list';

/** Who is on offer: everybody, unless the screen leaves some out. */
export interface PeopleOnOffer {
  listsAdmin?: (admin: MemberInfo) => boolean;
  listsMember?: (member: MemberInfo) => boolean;
}

const everybody = () => true;

const sectionOf = (
  title: string,
  { items, isWhole, metaData }: PagedItems<MemberInfo>,
  lists: (member: MemberInfo) => boolean,
) => (metaData ? [{ title, data: items.filter(lists), isWhole }] : []);

/** A group's admins and then its other members, as one list. The back end searches only the members; the app, the admins. */
export function useGroupPeople(
  groupId: number,
  search: string,
  { listsAdmin = everybody, listsMember = everybody }: PeopleOnOffer,
) {
  const admins = usePagedList(
    groupId,
    (_, next) => GroupService.getAdminsOnlyForGroup(groupId, next?.page ?? 1, next?.recordCount ?? 0),
    byId,
  );
  const asksMembers = admins.isWhole || search !== '';
  const members = usePagedList(
    asksMembers ? { groupId, search } : undefined,
    (_, next) => GroupService.getMembersOnlyForGroup(groupId, next?.page ?? 1, next?.recordCount, search),
    byId,
  );

  const isFound = (admin: MemberInfo) => listsAdmin(admin) && matchesSearch(admin.fullName, search);
  // The match may be a member: it stands at the top then.
  const hasAdmins = search.trim() === '' || admins.items.some(isFound);

  const awaitsMembers = asksMembers && members.phase === 'loading' && !members.metaData;
  // A user who has scrolled through several pages of admins keeps their position while the members load.
  const hasScrolled = search === '' && (admins.metaData?.pageNumber ?? 1) > 1;
  const paging = admins.isWhole ? members : admins;
  const sections =
    awaitsMembers && !hasScrolled
      ? []
      : [...(hasAdmins ? sectionOf('Admins', admins, isFound) : []), ...sectionOf('Members', members, listsMember)];

  const list: ListOnShow<MemberInfo> = {
    items: sections.flatMap(({ data }) => data),
    isWhole: admins.isWhole && members.isWhole,
    phase: asksMembers && admins.phase === 'ready' ? members.phase : admins.phase,
    isGone: admins.isGone,
    more: awaitsMembers ? 'loading' : paging.more,
    keyOf: byId,
    refresh: () => Promise.all([admins.refresh(), members.refresh()]),
    loadMore: paging.loadMore,
  };
  return { list, sections };
}
