import { EMemberStatus, ERole } from '@/foundation/enums';
import type { RootState } from '@/foundation/store/state';
import type { MemberInfo } from '@/members/records';
import type { GroupInfo } from './records';

/** The signed-in user's groups; null until they have been read. */
export const myGroupsOf = ({ group }: RootState) => group.myGroups;

/** False also until the groups have been read. */
export const hasNoGroups = (state: RootState) => myGroupsOf(state)?.length === 0;

const isAdmin = ({ roles }: MemberInfo) => roles.includes(ERole.Admin);

/** For one of the user's groups: whether any of the user's members in it is an admin. */
export const isManagedByUser = ({ members }: GroupInfo) => Boolean(members?.some(isAdmin));

/** For one of the user's groups: whether this member is an admin. A person has the same id in all groups of a club. */
export const isManagedBy = ({ members }: GroupInfo, memberId: number | undefined) =>
  Boolean(members?.some((own) => own.id === memberId && isAdmin(own)));

/** Whether the user manages any group. Undefined until the groups have been read. */
export const managesGroups = (state: RootState) => myGroupsOf(state)?.some(isManagedByUser);

/** The group that was opened last. */
export const selectedGroupOf = ({ group }: RootState) => group.selectedGroup;

/** Flows use it to discard a response that arrives after another group was selected. */
export const isGroupSelected =
  (groupId: number) =>
  ({ group }: RootState) =>
    group.selectedGroup?.id === groupId;

/**
 * The user's own members in the selected group: the user and the user's family. The list of groups has them too, so they are
 * mostly known at once. Undefined until they are; an empty list means that the user is not in the group.
 */
export const myMembersOf = ({ group }: RootState): MemberInfo[] | undefined =>
  group.myMembers ?? group.myGroups?.find(({ id }) => id === group.selectedGroup?.id)?.members;

/**
 * The member as whom the user acts in the selected group: the one chosen in "View as", or else an admin, or else the same member
 * as last time. Undefined until it is known, null if there is none.
 */
export function selectedMemberOf(state: RootState): MemberInfo | null | undefined {
  const members = myMembersOf(state);
  const { selectedMember, isOwnChoice } = state.group;
  const last = members?.find(({ id }) => id === selectedMember?.id);
  if (!members || (last && isOwnChoice)) return last;
  return members.find(isAdmin) ?? last ?? members[0] ?? null;
}

/** Whom the user has chosen in "View as". Other groups of the same club may list that member too. */
export const viewedAsOf = ({ group }: RootState) => (group.isOwnChoice ? group.selectedMember : null);

/** Whether the user manages the selected group, as the member that is chosen. Undefined until that is known. */
export function isGroupAdmin(state: RootState): boolean | undefined {
  const member = selectedMemberOf(state);
  return member === undefined ? undefined : Boolean(member && isAdmin(member));
}

/** Whether the chosen member manages the whole club of the selected group: that takes an admin of its main group. */
export function isClubAdmin(state: RootState): boolean {
  const group = selectedGroupOf(state);
  const member = selectedMemberOf(state);
  if (!group || group.isPrimary) return isGroupAdmin(state) ?? false;
  const main = myGroupsOf(state)?.find(({ isPrimary, club }) => isPrimary && club.id === group.club.id);
  return main !== undefined && isManagedBy(main, member?.id);
}

/** The selected group's events as far as their pages have been read. */
export const groupEventsOf = ({ entities }: RootState) => entities.group.events;

/** The loading state of the selected group together with the user's members in it. */
export const openingPhaseOf = ({ ui }: RootState) => ui.group.openingPhase ?? 'loading';

/** Whether it will soon be known what the user may do in the selected group. A page of the group waits for that. */
export const isStandingLoading = (state: RootState) =>
  selectedMemberOf(state) === undefined && openingPhaseOf(state) === 'loading';

/** Events are read for a member, so they wait for the user's members and fail with them, or where there are none. */
export function groupEventsPhaseOf(state: RootState) {
  const { eventsPhase } = state.entities.group;
  if (eventsPhase && selectedMemberOf(state)) return eventsPhase;
  return openingPhaseOf(state) === 'failed' || openingPhaseOf(state) === 'lost' ? 'failed' : 'loading';
}

/** The user's status in a group, as far as it is known: a request that was made before the app's start is not. */
export const listJoinStatusOf =
  (groupId: number) =>
  ({ ui, group }: RootState) =>
    ui.group.joinedGroups.find(({ id }) => id === groupId)?.status ??
    (group.myGroups?.some(({ id }) => id === groupId) ? EMemberStatus.Enabled : undefined);

export const isJoiningFromList =
  (groupId: number) =>
  ({ ui }: RootState) =>
    ui.group.pendingGroups.includes(groupId);
