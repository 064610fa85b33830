import { adminIdsOfGroup } from '@server/world/members';
import type { World } from '@server/world/world';
import { refused } from './errors';
import { groupOfChannel, isMemberOf, type StoredChannel } from './stored';

const MEMBERS = ['send-message', 'send-reaction', 'upload-file', 'delete-own-message', 'leave-channel'] as const;
const MANAGERS = ['update-channel', 'update-channel-members'] as const;
const MODERATORS = ['delete-any-message'] as const;

type Capability = (typeof MEMBERS | typeof MANAGERS | typeof MODERATORS)[number];

/** The service knows no group admins: they moderate their group's chat only if the account says so. */
export function isModerator(world: World, channel: StoredChannel, userId: number): boolean {
  const group = groupOfChannel(world, channel);
  return !world.chatSettings.hasNoModerators && !!group && adminIdsOfGroup(world, group.id).has(userId);
}

/** What the service lets a user do in a channel. The creator's rights never pass to another member. */
export function capabilitiesOf(world: World, channel: StoredChannel, userId: number): Capability[] {
  if (!isMemberOf(channel, userId)) return [];
  const moderates = isModerator(world, channel, userId);
  return [...MEMBERS, ...(moderates || channel.createdBy === userId ? MANAGERS : []), ...(moderates ? MODERATORS : [])];
}

export function checkCapability(world: World, channel: StoredChannel, userId: number, capability: Capability): void {
  if (!capabilitiesOf(world, channel, userId).includes(capability))
    throw refused(17, `The user lacks the capability "${capability}".`);
}
