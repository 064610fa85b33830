import { useState } from 'react';
import { EMemberSortCriteria } from '@/foundation/enums';
import { GroupService } from '@/groups/service';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { required } from '../required';

/** The members of a group, page by page, in an order of the user's choice. */
export function useSortedMembers(groupId: number | undefined, search?: string) {
  const [sortCriteria, setSortCriteria] = useState(EMemberSortCriteria.FirstName);
  const members = usePagedList(
    groupId ? { groupId, sortCriteria, search } : undefined,
    async (query, next) => required(await GroupService.getMembersByGroupId({ ...query, page: 1, ...next })),
    byId,
  );
  return { members, sorting: { sortCriteria, setSortCriteria, memberCount: members.metaData?.totalItemCount } };
}
