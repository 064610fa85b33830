import { signedIn, withProfile } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { notFound } from '@server/core/refusal';
import { get, type Route } from '@server/core/route';
import { near, nearQuery } from '@server/places/query';
import { listedGroups, type StoredGroup } from '@server/world/groups';
import * as z from 'zod';
import { EAgeGroup, EGenderComposition, ESkillLevel } from '@/foundation/enums';
import { matchesSearch } from '@/foundation/text/search';
import { groupRecord } from '../records/group';

const groupQuery = pageQuery.extend({
  ...nearQuery.shape,
  ageGroup: z.enum(EAgeGroup).optional(),
  ageGroups: z.array(z.enum(EAgeGroup)).default([]),
  gender: z.enum(EGenderComposition).optional(),
  skillLevel: z.enum(ESkillLevel).optional(),
  sports: z.array(z.coerce.number().int()).default([]),
  searchString: z.string().default(''),
});

/** A group that is open to all ages or levels matches every filter. */
const suits = <Value>(actual: Value, wanted: Value[], forAll: Value) =>
  !wanted.length || actual === forAll || wanted.includes(actual);

const matches =
  ({ searchString, sports, ageGroup, ageGroups, gender, skillLevel }: z.infer<typeof groupQuery>) =>
  ({ name, filters }: StoredGroup) =>
    matchesSearch(name, searchString) &&
    (!sports.length || filters.sports.some(({ id }) => sports.includes(id))) &&
    suits(filters.ageGroup, ageGroup ? [...ageGroups, ageGroup] : ageGroups, EAgeGroup.Mixed) &&
    (!gender || filters.genderGroup === gender) &&
    suits(filters.skillLevel, skillLevel ? [skillLevel] : [], ESkillLevel.Any);

const placeOf = ({ location }: StoredGroup) => location;

const MOST_RECOMMENDED = 10;

/** Searching, recommending and reading groups. */
export const groupRoutes: Route[] = [
  get('5.8', '/groups', { who: signedIn, query: groupQuery }, ({ world, query }) =>
    pageOf(near(listedGroups(world).filter(matches(query)), query, placeOf), query, (group) =>
      groupRecord(world, group),
    ),
  ),
  get('5.4', '/groups/customsort', { who: signedIn, query: groupQuery }, ({ world, query }) =>
    pageOf(near(listedGroups(world), query, placeOf), query, (group) => groupRecord(world, group)),
  ),
  // Only groups that are new to the user.
  get('5.8', '/groups/recommend', { who: withProfile, query: nearQuery }, ({ world, user, query }) => {
    const own = new Set(world.members.filter(({ userId }) => userId === user.id).map(({ id }) => id));
    const known = new Set(world.memberships.filter(({ memberId }) => own.has(memberId)).map(({ groupId }) => groupId));
    return near(listedGroups(world), query, placeOf)
      .filter(({ id }) => !known.has(id))
      .slice(0, MOST_RECOMMENDED)
      .map((group) => groupRecord(world, group));
  }),
  // There are no promotions, so no code is good.
  get('5.4', '/promotion/validate', { who: signedIn, query: z.object({ code: z.string() }) }, ({ query }) => ({
    ...query,
    isValid: false,
  })),
  get('5.8', '/groups/:key', { who: signedIn }, ({ world, params }) => {
    const group = world.groups.find(({ id, slug }) => String(id) === params.key || slug === params.key);
    if (!group) throw notFound();
    return groupRecord(world, group);
  }),
];
