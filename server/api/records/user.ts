import { photoAt } from '@server/pictures/photo';
import { userById } from '@server/world/users';
import type { World } from '@server/world/world';

/** A user as an author, buyer or attendee. The names are empty for an id that no user has. */
export function userSummary(world: World, userId: number) {
  const { firstName = '', lastName = '', photo = null } = userById(world, userId) ?? {};
  return { id: userId, firstName, lastName, photo: photoAt(photo) };
}
