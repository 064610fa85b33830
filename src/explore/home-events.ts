import { EventService } from '@/events/service';
import type { ProfileInfo } from '@/user/records';

type Reply = ReturnType<typeof EventService.getEventsByUserId>;

/** By the profile that was read at launch. Once it is read again, or somebody else signs in, the reply is out of date. */
const prefetched = new WeakMap<ProfileInfo, Reply>();

/**
 * Requests the home screen's upcoming events before the screen mounts. A phone sends only a few requests at a time to one
 * server, so the screen's own request would wait behind all the others of the launch.
 */
export function prefetchHomeEvents(profile: ProfileInfo): void {
  const reply = EventService.getEventsByUserId(profile.id, false);
  // Avoids an unhandled rejection: the screen handles the error when it takes the reply.
  reply.catch(() => {});
  prefetched.set(profile, reply);
}

/** The prefetched reply, which counts once. */
export function takePrefetchedEvents(profile: ProfileInfo): Reply | undefined {
  const reply = prefetched.get(profile);
  prefetched.delete(profile);
  return reply;
}
