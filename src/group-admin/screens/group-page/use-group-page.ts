import { useEffect } from 'react';
import { CoachService } from '@/coaching/service';
import { EventService } from '@/events/service';
import { isGone } from '@/foundation/http/failure';
import { type PagedList, readPage } from '@/foundation/http/paged-list';
import type { Routes } from '@/foundation/navigation/routes';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import { useMemberStatus } from '@/members/shared/use-member-status';
import type { ListOnShow } from '@/ui/lists/use-paged-list';
import { wholeList } from '@/ui/lists/whole-list';
import { type PageData, usePageData } from '@/ui/page/use-page-data';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { profileOf } from '@/user/selectors';
import { ReviewService } from '../../service';

export type GroupPageData = ReturnType<typeof useGroupPage>;

export type FirstRows<Item> = Pick<ListOnShow<Item>, 'items' | 'phase' | 'refresh'>;

const firstRows = <Item>({ value, phase, reload }: PageData<PagedList<Item>>): FirstRows<Item> => ({
  items: value?.items ?? [],
  phase,
  refresh: reload,
});

/** Loads the page's data in parallel. Where only the slug is known, the rest waits for the group's id. */
export function useGroupPage({ groupId, groupSlug }: Routes['GroupPage']) {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const group = usePageData(
    groupId ?? groupSlug,
    async (key): Promise<GroupInfo | undefined> => (await GroupService.getGroupById(key)) || group.now(),
    // Only where it could not be read: `recount` does the rest.
    { reloadIf: () => false, rememberedAs: 'group' },
  );
  const id = groupId ?? group.value?.id;
  const membership = useMemberStatus(id, userId);
  // The first read does not wait for the membership; a refresh asks for the members' events too. No member is named, so that
  // each row shows whether anybody of the family goes.
  const events = usePageData(
    id,
    (id) => readPage(() => EventService.getEventsByGroupId(id, undefined, true, 1, membership.isMember)),
    { rememberedAs: 'events of group' },
  );
  const reviews = usePageData(id, ReviewService.getReviewsByGroupId, { rememberedAs: 'reviews of group' });
  const trainings = usePageData(id, CoachService.getCoachesByGroupId, { rememberedAs: 'trainings of group' });

  /** A failure shows no message. */
  const recount = async () => {
    if (!id) return;
    try {
      const fresh = await GroupService.getGroupById(id);
      if (fresh) group.change(() => fresh);
    } catch (error) {
      noteFailure(error);
      if (isGone(error)) void group.reload();
    }
  };
  useRefreshTriggers(['focus', 'network'], () => {
    void recount();
    // An admin may have let the user in meanwhile.
    if (!membership.isMember || membership.isCandidate) void membership.refresh();
  });

  useEffect(() => {
    if (group.phase === 'failed' && !group.isGone)
      handleAlert('Error in fetching group information. Please try again later.');
  }, [group.phase, group.isGone]);

  return {
    group: group.value,
    isLoading: group.phase === 'loading',
    isGone: group.isGone,
    membership,
    events: firstRows(events),
    trainings: wholeList({ ...trainings, value: (trainings.value || []).filter(({ isActive }) => isActive) }),
    reviews: firstRows(reviews),
    /** Unknown until the reviews have been read. */
    reviewCount: reviews.value === undefined ? undefined : (reviews.value?.metaData?.totalItemCount ?? 0),
    /** For somebody who has just joined: the page then counts one more, and shows the members' events. */
    readAsMember: async () => {
      await recount();
      await events.reload();
    },
    /** Resolves when the group has reloaded, without waiting for the lists. */
    refresh: () => {
      void events.reload();
      void reviews.reload();
      void membership.refresh();
      if (trainings.phase === 'failed') void trainings.reload();
      return group.reload();
    },
  };
}
