import * as z from 'zod';
import { refused } from './errors';
import { cidOf } from './records';
import { isMemberOf, type StoredChannel } from './stored';

/** "x" and `{ $in: ["x", "y"] }`, each as a list of what fits. */
const condition = z
  .union([z.string(), z.strictObject({ $in: z.array(z.string()) })])
  .transform((told) => (typeof told === 'string' ? [told] : told.$in));

const FIELDS = {
  id: ({ id }: StoredChannel) => [id],
  cid: (channel: StoredChannel) => [cidOf(channel)],
  type: () => ['messaging'],
  members: ({ members }: StoredChannel) => members.map(({ userId }) => String(userId)),
};

/** What a query asks of channels. A channel with several members fits if one of them does. */
export const channelFilter = z.strictObject({
  id: condition.optional(),
  cid: condition.optional(),
  type: condition.optional(),
  members: condition.optional(),
});

/** Refuses a query that could also find channels of others: it must ask for those of the user. */
export function filterChannels(
  channels: StoredChannel[],
  filter: z.infer<typeof channelFilter>,
  userId: number,
): StoredChannel[] {
  const names = Object.keys(FIELDS) as (keyof typeof FIELDS)[];
  const fits = (channel: StoredChannel) =>
    names.every((name) => filter[name]?.some((value) => FIELDS[name](channel).includes(value)) ?? true);
  const found = channels.filter(fits);
  if (!filter.members || !found.every((channel) => isMemberOf(channel, userId)))
    throw refused(70, 'The query meets channels that the user may not read. Ask for those with the user as a member.');
  return found;
}
