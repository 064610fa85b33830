import type { EMyGroupsSort } from '@/foundation/enums';
import { keyValueStore } from '@/platform/key-value-store';
import { getJson, setJson } from './json';
import { HAS_USER_SEEN_GROUP_SELECT, LAST_VISITED_GROUP_ID, MY_GROUPS_SORT_TYPE } from './keys';
import { orElse, quietly } from './quietly';

export const setMyGroupsSortType = (order: EMyGroupsSort) => quietly(keyValueStore.set(MY_GROUPS_SORT_TYPE, order));
export const getMyGroupsSortType = () => orElse(keyValueStore.get(MY_GROUPS_SORT_TYPE), null);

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
