import type { World } from '@server/world/world';
import { deliver } from './connections';
import { userRecord } from './records';

/** Tells those who follow a user that the user has come or gone, or has another name or picture. */
export function broadcastUser(world: World, userId: number, type: 'user.presence.changed' | 'user.updated'): void {
  const event = { type, user: userRecord(world, userId) };
  deliver(
    world,
    ({ people }) => people.has(userId),
    () => event,
  );
}

/** Remembers the name and the picture with which a user has connected. Everybody sees them, also when they are missing. */
export function nameUser(world: World, person: World['chatPeople'][number]): void {
  const { userId, name, image } = person;
  const known = world.chatPeople.find((other) => other.userId === userId);
  if (known && known.name === name && known.image === image) return;
  world.chatPeople = [...world.chatPeople.filter((other) => other !== known), person];
  if (known) broadcastUser(world, userId, 'user.updated');
}
