/*
 * Looks up one group for a signed-in caller. The key in the path may be its id or its slug, so ids
 * are compared as text.
 */
import { signedIn } from '@server/core/guards';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { groupRecord } from './records/group';

export const groupRoutes: Route[] = [
  get('5.8', '/groups/:key', { who: signedIn }, ({ world, params }) => {
    const group = world.groups.find(({ id, slug }) => String(id) === params.key || slug === params.key);
    if (!group) throw notFound();
    return groupRecord(world, group);
  }),
];
