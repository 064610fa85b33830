import { signedIn } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import type { StoredGroup } from '@server/world/groups';
import type { World } from '@server/world/world';
import type { GroupInfo } from '@/groups/records';

const average = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0) / (numbers.length || 1);

/** A group as the app gets it, with what is counted afresh. */
export function groupInfoOf(world: World, { clubId, representativeId, ...group }: StoredGroup): GroupInfo {
  const reviews = world.reviews.filter(({ groupId }) => groupId === group.id);
  const representative = world.users.find(({ id }) => id === representativeId);
  return {
    ...group,
    club: {
      id: clubId,
      name: world.clubs.find(({ id }) => id === clubId)?.name ?? '',
      groupsCount: world.groups.filter((other) => other.clubId === clubId).length,
    },
    membersCount: world.members.filter(({ groupId }) => groupId === group.id).length,
    point: average(reviews.map(({ point }) => point)),
    reviewsCount: reviews.length,
    ...(representative && {
      representative: {
        id: representative.id,
        firstName: representative.firstName,
        lastName: representative.lastName,
      },
    }),
  };
}

export const groupRoutes: Route[] = [
  get('5.8', '/groups/:key', { who: signedIn }, ({ world, params }) => {
    const group = world.groups.find(({ id, slug }) => String(id) === params.key || slug === params.key);
    if (!group) throw notFound();
    return groupInfoOf(world, group);
  }),
];
