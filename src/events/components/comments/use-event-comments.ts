import { type PagedList, readPages } from '@/foundation/http/paged-list';
import { keepSaved } from '@/foundation/http/remembered-pages';
import { byId } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';
import type { EventCommentInfo } from '../../records';
import { EventService } from '../../service';

const NO_COMMENTS: EventCommentInfo[] = [];
const REMEMBERED_AS = 'event comments';
const NEWEST = 5;

/** The newest comments on an event. After a failure it keeps what it had. For somebody who may not read them there are none. */
export function useEventComments(eventId: number | undefined, count = NEWEST) {
  const { phase, isGone, value, reload } = usePageData(
    eventId ? { eventId, count } : undefined,
    (asked) => readPages(1, () => EventService.getEventComments(asked.eventId, undefined, asked.count), byId),
    { reloadOn: [], rememberedAs: REMEMBERED_AS },
  );
  return [
    value?.items ?? NO_COMMENTS,
    value?.metaData ?? null,
    { refresh: reload, hasFailed: phase === 'failed' && !isGone },
  ] as const;
}

/** Once the user has written or deleted one: the event's page then begins with these comments, the newest first. */
export const keepComments = (eventId: number, { items, metaData }: PagedList<EventCommentInfo>) =>
  keepSaved(REMEMBERED_AS, { eventId, count: NEWEST }, { items: items.slice(0, NEWEST), metaData });
