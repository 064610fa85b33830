import * as z from 'zod';
import { refused } from './errors';
import { cidOf } from './records';
import { isMemberOf, type StoredChannel } from './stored';

const oneOf = z.strictObject({ $in: z.array(z.string()) });

/** What a query asks of channels. The service knows more conditions, which the app does not need. */
export const channelFilter = z.strictObject({
  type: z.literal('messaging').optional(),
  members: oneOf.optional(),
  cid: oneOf.optional(),
});

/** Refuses a query that could also find channels of others: it must ask for those of the user. */
export function filterChannels(
  channels: StoredChannel[],
  { members, cid }: z.infer<typeof channelFilter>,
  userId: number,
): StoredChannel[] {
  const found = channels.filter(
    (channel) =>
      (!members || members.$in.some((id) => isMemberOf(channel, Number(id)))) &&
      (!cid || cid.$in.includes(cidOf(channel))),
  );
  if (!members || !found.every((channel) => isMemberOf(channel, userId)))
    throw refused(70, 'The query meets channels that the user may not read. Ask for those with the user as a member.');
  return found;
}
