import { ERole } from '@/foundation/enums';
import { addGroupBoard, removeGroupBoard } from './boards';
import { removeListing } from './bookings';
import { deleteGroupChat } from './chats';
import { removeEvents } from './events';
import type { StoredGroup } from './groups';
import { addMembership } from './members';
import { newSlug } from './slug';
import { newId, type World } from './world';

type NewGroup = Omit<StoredGroup, 'id' | 'slug' | 'routeName' | 'boardId' | 'channelId' | 'discussionPinId'>;

/** A new group with its board and its first member, who runs it. It gets a chat when somebody asks for one. */
export function addGroup(world: World, memberId: number, details: NewGroup): StoredGroup {
  const id = newId(world);
  // A board is found under its own slug and under that of its group.
  const slug = newSlug(details.name, id, (word) =>
    [...world.groups, ...world.boards].some((known) => known.slug === word),
  );
  const group: StoredGroup = {
    ...details,
    id,
    slug,
    routeName: slug,
    boardId: newId(world),
    channelId: null,
    discussionPinId: null,
  };
  world.groups.push(group);
  addGroupBoard(world, group);
  addMembership(world, { groupId: id, memberId, roles: [ERole.Owner, ERole.Admin] });
  return group;
}

/** Removes a group with everything that belongs to it. Its people stay in the club, and its payments stay. */
export function removeGroup(world: World, groupId: number, by: number): void {
  const isElsewhere = (item: { groupId: number }) => item.groupId !== groupId;
  const events = world.events.filter((event) => !isElsewhere(event));
  removeEvents(world, events);

  deleteGroupChat(world, groupId);
  removeGroupBoard(world, groupId);
  for (const { id } of world.listings.filter((listing) => !isElsewhere(listing))) removeListing(world, id, by);

  world.memberships = world.memberships.filter(isElsewhere);
  world.reviews = world.reviews.filter(isElsewhere);
  world.groupEmails = world.groupEmails.filter(isElsewhere);
  world.discussions = world.discussions.filter(isElsewhere);
  const discussions = new Set(world.discussions.map(({ id }) => id));
  world.discussionComments = world.discussionComments.filter(({ discussionId }) => discussions.has(discussionId));
  const eventIds = new Set(events.map(({ id }) => id));
  world.notifications = world.notifications.filter(
    ({ metaData }) => metaData.groupId !== groupId && !eventIds.has(metaData.eventId ?? 0),
  );
  world.groups = world.groups.filter(({ id }) => id !== groupId);
}
