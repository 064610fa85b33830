import { ERSVPStatus } from '@/foundation/enums';
import { useAppSelector } from '@/foundation/store/hooks';
import { useMemberStatus } from '@/members/shared/use-member-status';
import { useOccasions } from '@/ui/page/use-occasions';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { useEventComments } from '../../components/comments/use-event-comments';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { useEventDetails, useEventRsvps, useUserRsvp } from '../../shared/event-data';

/** The score of a game; nothing for other events. */
function useCompetition(eventId: number | undefined) {
  const { value, reload } = usePageData(eventId, EventService.getCompetition);
  return { data: value ?? undefined, refresh: reload };
}

/**
 * All that the event page shows. The reads start together; only the user's standing waits for the event, which names the
 * group.
 */
export function useEventPage(id: number) {
  // An id from a link may be anything.
  const eventId = Number.isInteger(id) && id > 0 ? id : undefined;
  const userId = useAppSelector((state) => profileOf(state)?.id) ?? 0;
  const [event, { phase }, details] = useEventDetails(eventId);
  const [going, goingMetaData, goingList] = useEventRsvps(eventId, ERSVPStatus.Going);
  const [comments, commentsMetaData, commentList] = useEventComments(eventId);
  const rsvp = useUserRsvp(eventId, userId);
  const competition = useCompetition(eventId);
  const memberStatus = useMemberStatus(event?.group.id, userId);

  const refreshAnswers = () => {
    for (const part of [rsvp, details, goingList]) void part.refresh();
  };
  const refresh = () => {
    refreshAnswers();
    for (const part of [commentList, competition]) void part.refresh();
  };
  useOccasions(['focus'], refresh);

  return {
    event,
    hasFailed: phase === 'failed' || eventId === undefined,
    userId,
    memberStatus,
    /** The user's own answers. */
    rsvp,
    going,
    isGoingRead: goingMetaData !== null,
    comments,
    commentsMetaData,
    competition: competition.data,
    refresh,
    /** Reads anew what an answer changes. */
    refreshAnswers,
  };
}

/** The same once the event is there. */
export type EventPageData = ReturnType<typeof useEventPage> & { event: EventInfo };
