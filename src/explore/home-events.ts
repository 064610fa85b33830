import { EventService } from '@/events/service';

type Reply = ReturnType<typeof EventService.getEventsByUserId>;

/** The home screen normally mounts at once, but a permission prompt or a failed download of its code can delay it. */
const MAX_AGE_MS = 30_000;

let prefetched: { userId: number; reply: Reply; expiresAt: number } | undefined;

/**
 * Requests the home screen's upcoming events before the screen mounts. A phone sends only a few requests at a time to one
 * server, so the screen's own request would wait behind all the others of the launch.
 */
export function prefetchHomeEvents(userId: number): void {
  const reply = EventService.getEventsByUserId(userId, false);
  // Avoids an unhandled rejection: the screen handles the error when it takes the reply.
  reply.catch(() => {});
  prefetched = { userId, reply, expiresAt: Date.now() + MAX_AGE_MS };
}

export function clearPrefetchedHomeEvents(): void {
  prefetched = undefined;
}

/** The first page of the user's events. A prefetched reply is used at most once, and only while it is fresh. */
export function readFirstHomeEvents(userId: number, isPast: boolean): Reply {
  const early = prefetched;
  clearPrefetchedHomeEvents();
  if (early?.userId === userId && !isPast && Date.now() < early.expiresAt) return early.reply;
  return EventService.getEventsByUserId(userId, isPast);
}
