import type { PagedList as Page } from '@/foundation/http/paged-list';
import type { DiscussionViewerInfo } from '@/groups/records';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { LikeItem } from './LikeItem';

interface DiscussionPeopleProps {
  discussionId: number;
  loadPage: (page: number) => Promise<Page<DiscussionViewerInfo>>;
}

/** The records have no id. Only on one page can namesakes without a picture be told apart. */
function withIds(people: DiscussionViewerInfo[]) {
  const counts = new Map<string, number>();
  return people.map((person) => {
    const name = `${person.userName} ${person.userPhoto}`;
    const count = (counts.get(name) ?? 0) + 1;
    counts.set(name, count);
    return { ...person, id: `${name} ${count}` };
  });
}

/** The people who like, or have seen, a discussion. */
export function DiscussionPeople({ discussionId, loadPage }: DiscussionPeopleProps) {
  const people = usePagedList(
    discussionId,
    async (_, { page } = { page: 1, recordCount: 0 }) => {
      const { items, metaData } = await loadPage(page);
      return { metaData, items: withIds(items ?? []) };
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
