import { EEventType } from '@/foundation/enums';
import { isEmptyAnswer, isGone } from '@/foundation/http/failure';
import { SessionEnded } from '@/foundation/http/session';
import { handleAlert } from '@/foundation/reporting/alert';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { newestFirst } from './participant';

const readAnswers = async (eventId: number) =>
  [...(await EventService.getRsvpsForEvent(eventId)).items].sort(newestFirst);

async function readNoReplies({ groupId, eventId }: { groupId: number; eventId: number }, next?: NextPage) {
  try {
    return await EventService.getNoReplies(groupId, eventId, next?.page ?? 1, next?.recordCount);
  } catch (error) {
    // Non-members always get a 403, even while they look at another tab, so that shows no alert. Nor does an empty answer: then
    // everybody has replied.
    if (!isGone(error) && !isEmptyAnswer(error) && !(error instanceof SessionEnded))
      handleAlert('There was an error in fetching no replies. Please try again later.');
    throw error;
  }
}

/** All answers to an event and, where a whole group is asked, the members who have given none. */
export function useParticipants(eventId: number, event: EventInfo | null) {
  const asksGroup = event?.eventType === EEventType.GroupEvent || event?.eventType === EEventType.Game;
  return {
    answers: usePageData(eventId, readAnswers),
    noReplies: usePagedList(asksGroup ? { groupId: event.group.id, eventId } : undefined, readNoReplies, byId),
  };
}

export type Participants = ReturnType<typeof useParticipants>;
