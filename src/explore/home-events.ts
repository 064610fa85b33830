import { EventService } from '@/events/service';

type Reply = ReturnType<typeof EventService.getEventsByUserId>;

let askedAhead: { userId: number; reply: Reply } | undefined;

/**
 * Asks for the home page's upcoming events before the page is drawn. A phone sends only a few calls at a time to one server:
 * asked by the page itself, the list would wait behind all the other reads of the start.
 */
export function askAheadForHomeEvents(userId: number): void {
  const reply = EventService.getEventsByUserId(userId, false);
  // The page deals with a failure when it takes the reply.
  reply.catch(() => {});
  askedAhead = { userId, reply };
}

/** The first page of the user's events. What was asked ahead serves the first read only. */
export function readFirstHomeEvents(userId: number, isPast: boolean): Reply {
  const ahead = askedAhead;
  askedAhead = undefined;
  return ahead?.userId === userId && !isPast ? ahead.reply : EventService.getEventsByUserId(userId, isPast);
}
