import type { PagedList as Page } from '@/foundation/http/paged-list';
import type { DiscussionViewerInfo } from '@/groups/records';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { LikeItem } from './LikeItem';

interface DiscussionPeopleProps {
  discussionId: number;
  loadPage: (page: number) => Promise<Page<DiscussionViewerInfo>>;
}

/** The people who like, or have seen, a discussion. */
export function DiscussionPeople({ discussionId, loadPage }: DiscussionPeopleProps) {
  const people = usePagedList(
    discussionId,
    async (_, { page } = { page: 1, recordCount: 0 }) => {
      const { items, metaData } = await loadPage(page);
      // The records have no id, and two people may share a name.
      return {
        metaData,
        items: items.map((person, index) => ({ ...person, id: `${page}-${index}-${person.userName}` })),
      };
    },
    byId,
  );
  return (
    <PagedList
      empty="Nobody to show"
      list={people}
      onEndReachedThreshold={1}
      renderItem={({ userName, userPhoto }) => <LikeItem name={userName} photo={userPhoto} />}
    />
  );
}
