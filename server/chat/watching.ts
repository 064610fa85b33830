import type { Caller } from '@server/core/route';
import type { StoredUser } from '@server/world/users';
import { connectionsOf } from './connections';
import { refused } from './errors';
import type { StoredChannel } from './stored';

/** What a query may ask for beside its answer. */
interface Wishes {
  /** To hear of what happens in the channels. */
  watch: boolean;
  /** To hear when their members come and go. */
  presence: boolean;
}

/** Fulfils the wishes for the found channels, at most for so many of their members. */
export function follow(
  { world, request, user }: Caller & { user: StoredUser },
  found: StoredChannel[],
  { watch, presence }: Wishes,
  mostPeople = Number.POSITIVE_INFINITY,
): void {
  if (!watch && !presence) return;
  const id = new URL(request.url).searchParams.get('connection_id');
  const connection = connectionsOf(world).find((known) => known.id === id && known.userId === user.id);
  if (!connection) throw refused(4, 'Watching takes the "connection_id" of an open connection.');
  if (watch) for (const channel of found) connection.channels.add(channel.id);
  const members = presence ? found.flatMap((channel) => channel.members) : [];
  for (const { userId } of members.slice(0, mostPeople)) connection.people.add(userId);
}
