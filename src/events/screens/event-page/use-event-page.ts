import { ERSVPStatus } from '@/foundation/enums';
import type { Routes } from '@/foundation/navigation/routes';
import { useAppSelector } from '@/foundation/store/hooks';
import { useMemberStatus } from '@/members/shared/use-member-status';
import { usePageData } from '@/ui/page/use-page-data';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { profileOf } from '@/user/selectors';
import { useEventComments } from '../../components/comments/use-event-comments';
import type { EventInfo } from '../../records';
import { EventService, REMEMBERED_AS } from '../../service';
import { useEventDetails, useEventRsvps, useUserRsvp } from '../../shared/event-data';

/** The score of a game; nothing for other events. */
function useCompetition(eventId: number | undefined) {
  const { value, isRemembered, reload } = usePageData(eventId, EventService.getCompetition, {
    reloadOn: [],
    rememberedAs: REMEMBERED_AS.competition,
  });
  return { data: value ?? undefined, isRemembered, refresh: reload };
}

/**
 * All the data of the event page. The requests run in parallel; only the membership waits for the event, and only if
 * the route params have no group id.
 */
export function useEventPage({ id, group }: Routes['EventPage']['eventInfo']) {
  // An id from a link may be anything.
  const eventId = Number.isInteger(id) && id > 0 ? id : undefined;
  const userId = useAppSelector((state) => profileOf(state)?.id) ?? 0;
  const [event, { phase, isGone, isRemembered }, details] = useEventDetails(eventId, REMEMBERED_AS.event);
  const [going, goingMetaData, goingList] = useEventRsvps(eventId, ERSVPStatus.Going);
  const [comments, commentsMetaData, commentList] = useEventComments(eventId);
  const rsvp = useUserRsvp(eventId, userId);
  const competition = useCompetition(eventId);
  const membership = useMemberStatus(event?.group.id ?? group?.id, userId);
  const memberStatus = {
    ...membership,
    // Nobody answers, pays for or edits an event as it once was.
    checked: membership.checked && !isRemembered,
  };

  const refreshAnswers = () => Promise.all([rsvp, details, goingList].map((part) => part.refresh()));
  const refresh = () => {
    void refreshAnswers();
    for (const part of [commentList, competition]) void part.refresh();
    // A request to join may have been approved meanwhile.
    void memberStatus.refresh();
  };
  useRefreshTriggers(['focus', 'network'], refresh);

  return {
    event,
    hasFailed: phase === 'failed',
    /** It is shown as an earlier visit has read it, because it could not be read since. */
    isOutdated: phase === 'failed' && isRemembered === true,
    isGone: eventId === undefined || isGone,
    userId,
    memberStatus,
    /** The user's own answers. */
    rsvp,
    going,
    isGoingRead: goingMetaData !== null,
    comments,
    commentsMetaData,
    commentsHaveFailed: commentList.hasFailed,
    refreshComments: commentList.refresh,
    competition: competition.data,
    /** What an admin may go on from; unknown until it has been read anew. */
    competitionNow: competition.isRemembered ? undefined : competition.data,
    refresh,
    /** Reloads the data that an RSVP changes. */
    refreshAnswers,
  };
}

/** The result of `useEventPage` once the event has loaded. */
export type EventPageData = ReturnType<typeof useEventPage> & { event: EventInfo };
