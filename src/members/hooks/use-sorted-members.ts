/*
 * Keeps the sort criterion and makes it part of the list's query, next to the group and the search
 * text. The setter is returned with the criterion, so a sort bar can change the query.
 */
import { useState } from 'react';
import { EMemberSortCriteria } from '@/foundation/enums';
import { required } from '@/foundation/http/required';
import { GroupService } from '@/groups/service';
import { useLostGroupNotice } from '@/groups/shared/use-standing';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';

/** The members of a group, page by page, in an order of the user's choice. */
export function useSortedMembers(groupId: number | undefined, search?: string) {
  const [sortCriteria, setSortCriteria] = useState(EMemberSortCriteria.FirstName);
  const noticeLostGroup = useLostGroupNotice();
  // `next` is spread last, so its values replace the default page 1. The `catch` rethrows after
  // its check, so the list still learns of the failure.
  const members = usePagedList(
    groupId ? { groupId, sortCriteria, search } : undefined,
    async (query, next) =>
      required(
        await GroupService.getMembersByGroupId({ ...query, page: 1, ...next }).catch(noticeLostGroup(query.groupId)),
      ),
    byId,
  );
  return { members, sorting: { sortCriteria, setSortCriteria, memberCount: members.metaData?.totalItemCount } };
}
