import { readPages } from '@/foundation/http/paged-list';
import { byId } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';
import type { EventCommentInfo } from '../../records';
import { EventService } from '../../service';

const NO_COMMENTS: EventCommentInfo[] = [];

/** The newest comments on an event. After a failure it keeps what it had. For somebody who may not read them there are none. */
export function useEventComments(eventId: number | undefined, count = 5) {
  const { phase, isGone, value, reload } = usePageData(
    eventId ? { eventId, count } : undefined,
    (asked) => readPages(1, () => EventService.getEventComments(asked.eventId, undefined, asked.count), byId),
    { reloadOn: [], rememberedAs: 'event comments' },
  );
  return [
    value?.items ?? NO_COMMENTS,
    value?.metaData ?? null,
    { refresh: reload, hasFailed: phase === 'failed' && !isGone },
  ] as const;
}
