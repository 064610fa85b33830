import { groupMember, self } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { forbidden, notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { groupById } from '@server/world/groups';
import { allMembersOf, BELONGING, type GroupMember, groupIdsOf, memberIn } from '@server/world/members';
import { fullName, type StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import * as z from 'zod';
import { EMemberSortCriteria, EMemberStatus, ERole } from '@/foundation/enums';
import { matchesSearch } from '@/foundation/text/search';
import { memberDetails, memberRecord } from '../records/member';
import { isVisibleTo } from './rights';

/** The app sends a single value or a list. */
const several = <Value extends string>(values: Record<string, Value>) => {
  const one = z.enum(values);
  return z.union([z.array(one), one.transform((value) => [value])]).optional();
};

const listQuery = pageQuery.extend({
  // Some lists begin at page 0.
  page: z.coerce
    .number()
    .int()
    .min(0)
    .default(1)
    .transform((page) => page || 1),
  statuses: several(EMemberStatus),
  roles: several(ERole),
  /** Whether to list those who hold one of the roles, or those who hold none. */
  hasRole: z.stringbool().default(true),
  searchString: z.string().optional(),
  SearchString: z.string().optional(),
  sortCriteria: z.enum(EMemberSortCriteria).default(EMemberSortCriteria.None),
});

type Order = (one: GroupMember, other: GroupMember) => number;

/** What is missing comes last. */
const byText =
  (textOf: (member: GroupMember) => string | null): Order =>
  (one, other) => {
    const [a, b] = [textOf(one), textOf(other)];
    return a && b ? a.localeCompare(b, 'en', { numeric: true }) : Number(!a) - Number(!b);
  };

const ORDERS: Record<EMemberSortCriteria, Order> = {
  [EMemberSortCriteria.None]: () => 0,
  [EMemberSortCriteria.FirstName]: byText(fullName),
  [EMemberSortCriteria.LastName]: byText(({ firstName, lastName }) => `${lastName} ${firstName}`),
  [EMemberSortCriteria.Position]: byText(({ position }) => position),
  [EMemberSortCriteria.JerseyNumber]: byText(({ number }) => number),
  [EMemberSortCriteria.RecentlyJoined]: (one, other) => other.onJoined.localeCompare(one.onJoined),
};

function listed(world: World, groupId: number, query: z.infer<typeof listQuery>): GroupMember[] {
  const { statuses = BELONGING, roles, hasRole, sortCriteria } = query;
  const wanted = query.searchString ?? query.SearchString ?? '';
  return allMembersOf(world, groupId)
    .filter((member) => statuses.includes(member.status))
    .filter((member) => !roles || member.roles.some((role) => roles.includes(role)) === hasRole)
    .filter((member) => matchesSearch(fullName(member), wanted))
    .sort(ORDERS[sortCriteria]);
}

/**
 * A member of the club can also be read through a group that it is not in, by a user who shares another group with it.
 */
function seenFrom(world: World, groupId: number, memberId: number, user: StoredUser): GroupMember | undefined {
  const member = memberIn(world, groupId, memberId);
  if (member) return member;
  const clubId = groupById(world, groupId)?.clubId;
  const elsewhere = [...groupIdsOf(world, user.id)]
    .flatMap((shared) => memberIn(world, shared, memberId) ?? [])
    .find((known) => known.clubId === clubId);
  return elsewhere && { ...elsewhere, groupId, roles: [] };
}

const memberList = (version: string) =>
  get(version, '/groups/#groupId/members', { who: groupMember, query: listQuery }, ({ world, user, params, query }) => {
    const { statuses = BELONGING } = query;
    if (!statuses.every((status) => isVisibleTo(world, user, { ...params, status }))) throw forbidden();
    return pageOf(listed(world, params.groupId, query), query, (member) => memberRecord(world, member));
  });

const oneMember = (version: string) =>
  get(version, '/groups/#groupId/members/#memberId', { who: groupMember }, ({ world, user, params }) => {
    const member = seenFrom(world, params.groupId, params.memberId, user);
    if (!member || !isVisibleTo(world, user, member)) throw notFound();
    return memberDetails(member);
  });

/** Empty for a user who is no member. */
const ownMembers = (version: string) =>
  get(version, '/users/#userId/groups/#groupId/members', { who: self }, ({ world, user, params }) => {
    if (!world.groups.some(({ id }) => id === params.groupId)) throw notFound();
    const own = allMembersOf(world, params.groupId).filter(({ userId }) => userId === user.id);
    return pageOf(own, { page: 1, limit: Math.max(own.length, 1) }, (member) => memberRecord(world, member));
  });

export const memberListRoutes: Route[] = ['5.1', '5.4'].flatMap((version) => [
  memberList(version),
  oneMember(version),
  ownMembers(version),
]);
