import type { EMyGroupsSort } from '@/foundation/enums';
import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { ASKED_GROUPS, HAS_USER_SEEN_GROUP_SELECT, LAST_VISITED_GROUP_ID, MY_GROUPS_SORT_TYPE } from './keys';
import { orElse, quietly } from './quietly';

export const setMyGroupsSortType = (order: EMyGroupsSort) => quietly(keyValueStore.set(MY_GROUPS_SORT_TYPE, order));
export const getMyGroupsSortType = () => orElse(keyValueStore.get(MY_GROUPS_SORT_TYPE), null);

const askedGroups = (userId: number) => `${ASKED_GROUPS}-${userId}`;
/** The ids of the groups that the user has asked to join, as far as nobody is known to have decided on it. */
export const getAskedGroups = async (userId: number) => (await quietly(getJson<number[]>(askedGroups(userId)))) ?? [];

/** Several groups may answer at once, and all stand in one list: so it is changed by one after the other. */
let changes: Promise<unknown> = Promise.resolve();
export function setAskedGroup(userId: number, groupId: number, isAsked: boolean): Promise<unknown> {
  changes = changes.then(async () => {
    const others = (await getAskedGroups(userId)).filter((id) => id !== groupId);
    await quietly(setJson(askedGroups(userId), isAsked ? [...others, groupId] : others));
  });
  return changes;
}

const groupSelectSeen = (userId: number) => `${HAS_USER_SEEN_GROUP_SELECT}-${userId}`;
/** @unused */
export const setHasUserSeenGroupSelect = (userId: number) =>
  quietly(keyValueStore.set(groupSelectSeen(userId), 'true'));
/** @unused */
export const getHasUserSeenGroupSelect = async (userId: number) =>
  Boolean(await quietly(keyValueStore.get(groupSelectSeen(userId))));

const lastVisited = (userId: number) => `${LAST_VISITED_GROUP_ID}-${userId}`;
/** @unused */
export const setLastVisitedGroupId = (userId: number, groupId: number) =>
  quietly(setJson(lastVisited(userId), { groupId }));
/** @unused */
export const getLastVisitedGroupId = async (userId: number) =>
  Number((await quietly(getJson<{ groupId?: unknown }>(lastVisited(userId))))?.groupId) || null;
/** @unused */
export const removeLastVisitedGroupId = (userId: number) => quietly(keyValueStore.remove(lastVisited(userId)));
