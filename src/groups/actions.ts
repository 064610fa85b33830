import type { EventInfo } from '@/events/records';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { type EGroupPrivacy, type EMemberStatus, type EMyGroupsSort, EYouthGroup } from '@/foundation/enums';
import type { PageInfo } from '@/foundation/http/paged-list';
import { action, actionType, requestType } from '@/foundation/store/actions';
import type { MemberInfo } from '@/members/records';
import { GET_PLAYER_GROUPS_SUCCESS } from '@/user/actions';
import type { GroupCreateInfo, GroupEmailInfo, GroupInfo, GroupUpdateInfo, NewGroupEmailInfo } from './records';

// The user's groups. GET_PLAYER_GROUPS_SUCCESS of the user's actions brings them into the state.
/** With `keepsOrder`, new visits move no row: for a read that the user has not asked for. */
export const GET_MY_GROUPS_REQUEST = requestType<{ userId: number; keepsOrder?: boolean }>('GET_MY_GROUPS_REQUEST');
export const GET_GROUPS_REQUEST_FAILURE = actionType('GET_GROUPS_REQUEST_FAILURE');
export const SORT_MY_GROUPS_REQUEST = actionType<{ sortBy: EMyGroupsSort }>('SORT_MY_GROUPS_REQUEST');
/** Sends the priority that each group's first member record holds. */
export const UPDATE_GROUP_HIDDEN_REQUEST = requestType<{ groupData: GroupInfo[] }>('UPDATE_GROUP_HIDDEN_REQUEST');
export const UPDATE_GROUP_HIDDEN_SUCCESS = actionType('UPDATE_GROUP_HIDDEN_SUCCESS');
export const UPDATE_GROUP_HIDDEN_FAILURE = actionType('UPDATE_GROUP_HIDDEN_FAILURE');
/** No flow handles it: the back end does not store a custom order. */
const UPDATE_GROUP_SEQUENCE_REQUEST = actionType<{ sequenceData: number[]; hiddenGroupData: GroupInfo[] }>(
  'UPDATE_GROUP_SEQUENCE_REQUEST',
);
export const DEHYDRATE_GROUP_STORE = actionType('DEHYDRATE_GROUP_STORE');

export const dispatchGetMyGroups = (userId: number, keepsOrder = false) =>
  action(GET_MY_GROUPS_REQUEST, { userId, keepsOrder });
/** @unused */
export const removeMyGroups = () => action(GET_PLAYER_GROUPS_SUCCESS, { groups: [] });
export const dispatchSortMyGroupsRequest = (sortBy: EMyGroupsSort) => action(SORT_MY_GROUPS_REQUEST, { sortBy });
export const dispatchUpdateHiddenGroups = (groupData: GroupInfo[]) =>
  action(UPDATE_GROUP_HIDDEN_REQUEST, { groupData });
export const dispatchUpdateGroupSequence = (sequenceData: number[], hiddenGroupData: GroupInfo[]) =>
  action(UPDATE_GROUP_SEQUENCE_REQUEST, { sequenceData, hiddenGroupData });
export const showOneGroupModal = () =>
  openGlobalConfirmModal({ text: "You can't hide when you only have one Listed group.", buttonText: 'Ok' });

// The selected group, and the member as whom the user views it
/** Opens the group on its home. */
export const GET_GROUP_HOME_REQUEST = actionType<{ userId: number; groupId?: number; showLoader?: boolean }>(
  'GET_GROUP_HOME_REQUEST',
);
/** Selects the group for screens other than its home. Without an id it clears the selection. */
export const GET_SELECTED_GROUP_REQUEST = requestType<{ groupId?: number | null }>('GET_SELECTED_GROUP_REQUEST');
export const GET_SELECTED_GROUP_SUCCESS = actionType<{ selectedGroup?: GroupInfo | null }>(
  'GET_SELECTED_GROUP_SUCCESS',
);
export const GET_SELECTED_GROUP_FAILURE = actionType('GET_SELECTED_GROUP_FAILURE');
/** Reads the selected group again, and what the user may do there. A failure keeps what is known, and shows no message. */
export const REFRESH_SELECTED_GROUP_REQUEST = requestType('REFRESH_SELECTED_GROUP_REQUEST');
export const REFRESH_SELECTED_GROUP_SUCCESS = actionType<{ group: GroupInfo }>('REFRESH_SELECTED_GROUP_SUCCESS');
/** Reads the user's own members in a group; without `groupId`, in the selected group. */
export const GET_MY_MEMBERS_REQUEST = requestType<{ groupId?: number }>('GET_MY_MEMBERS_REQUEST');
export const GET_MY_MEMBERS_SUCCESS = actionType<{ members: MemberInfo[] }>('GET_MY_MEMBERS_SUCCESS');
export const GET_MY_MEMBERS_FAILURE = actionType('GET_MY_MEMBERS_FAILURE');
/** `isOwnChoice` marks the member that the user has chosen in "View as". */
export const SELECT_MEMBER_USER = actionType<{ member?: MemberInfo | null; isOwnChoice?: boolean }>(
  'SELECT_MEMBER_USER',
);
export const UPDATE_VISIT_COUNT_REQUEST = actionType<{ groupId?: number; memberId: number }>(
  'UPDATE_VISIT_COUNT_REQUEST',
);
export const UPDATE_VISIT_COUNT_SUCCESS = actionType('UPDATE_VISIT_COUNT_SUCCESS');
export const UPDATE_VISIT_COUNT_FAILURE = actionType('UPDATE_VISIT_COUNT_FAILURE');
export const GET_CURRENT_MEMBERS_REQUEST = actionType<{ groupId: number }>('GET_CURRENT_MEMBERS_REQUEST');
export const GET_CURRENT_MEMBERS_SUCCESS = actionType<{ members: MemberInfo[] }>('GET_CURRENT_MEMBERS_SUCCESS');
export const GET_CURRENT_MEMBERS_FAILURE = actionType('GET_CURRENT_MEMBERS_FAILURE');

export const getGroupHomeAction = (userId: number, groupId?: number, showLoader?: boolean) =>
  action(GET_GROUP_HOME_REQUEST, { userId, groupId, showLoader });
export const dispatchSelectGroup = (groupId?: number | null) => action(GET_SELECTED_GROUP_REQUEST, { groupId });
export const selectMemberUserAction = (member: MemberInfo) => action(SELECT_MEMBER_USER, { member, isOwnChoice: true });
export const dispatchGetCurrentMembers = (groupId: number) => action(GET_CURRENT_MEMBERS_REQUEST, { groupId });

/** The events that the selected member may see in the open group: a first page, or with `getMore` the next one. */
export const GET_SELECTED_GROUP_EVENTS_REQUEST = requestType<{
  getMore?: boolean;
  showUpcoming?: boolean;
  /** How many pages to read: as many as are on show, so that the reader keeps their place. */
  pages?: number;
}>('selectedgroup/events/request');
/** Carries all pages read so far. */
export const GET_SELECTED_GROUP_EVENTS_SUCCESS = actionType<{
  memberId: number;
  events: EventInfo[];
  metaData?: PageInfo;
}>('selectedgroup/events/success');
export const GET_SELECTED_GROUP_EVENTS_FAILURE = actionType('selectedgroup/events/failure');
/** The trainings of the open group. */
export const GET_SELECTED_GROUP_ACTIVITIES_REQUEST = actionType('selectedgroup/activities/request');

export const getSelectedGroupEventsAction = (getMore = false, showUpcoming = true, pages = 1) =>
  action(GET_SELECTED_GROUP_EVENTS_REQUEST, { getMore, showUpcoming, pages });
export const getSelectedGroupActivitiesAction = () => action(GET_SELECTED_GROUP_ACTIVITIES_REQUEST);

// Creating, changing and leaving
export const CREATE_GROUP_REQUEST = requestType<{ group: GroupCreateInfo }>('CREATE_GROUP_REQUEST');
export const CREATE_GROUP_FAILURE = actionType('CREATE_GROUP_FAILURE');
export const UPDATE_GROUP_REQUEST = requestType<{ clubId: number; groupId: number; group: GroupUpdateInfo }>(
  'UPDATE_GROUP_REQUEST',
);
export const UPDATE_GROUP_SUCCESS = actionType<{ groups: GroupInfo[] }>('UPDATE_GROUP_SUCCESS');
export const UPDATE_GROUP_FAILURE = actionType('UPDATE_GROUP_FAILURE');
export const LEAVE_GROUP_REQUEST = requestType<{ userId: number; groupId: number; memberId: number }>(
  'LEAVE_GROUP_REQUEST',
);
export const LEAVE_GROUP_SUCCESS = actionType<{ groupId: number; memberId: number }>('LEAVE_GROUP_SUCCESS');
export const LEAVE_GROUP_FAILURE = actionType('LEAVE_GROUP_FAILURE');
/** The user was removed from the group, or somebody has deleted it. Its home, if it is open, says so and closes. */
export const GROUP_IS_LOST = actionType<{ groupId: number }>('GROUP_IS_LOST');
export const NO_LONGER_IN_GROUP = 'You are no longer in this group.';
/** The open group is gone, or the user has left it. */
export const DELETE_GROUP_SUCCESS = actionType('DELETE_GROUP_SUCCESS');
export const DELETE_GROUP_FAILURE = actionType('DELETE_GROUP_FAILURE');

export const dispatchCreateGroup = (group: GroupCreateInfo) => action(CREATE_GROUP_REQUEST, { group });
export const dispatchUpdateGroup = (clubId: number, groupId: number, group: GroupUpdateInfo) =>
  action(UPDATE_GROUP_REQUEST, { clubId, groupId, group });
export const dispatchLeaveGroup = (given: { userId: number; groupId: number; memberId: number }) =>
  action(LEAVE_GROUP_REQUEST, given);

// The subgroups of the open group's club
export const GET_SUBGROUPS_REQUEST = requestType('GET_SUBGROUPS_REQUEST');
export const GET_SUBGROUPS_SUCCESS = actionType<{ subgroups: GroupInfo[] }>('GET_SUBGROUPS_SUCCESS');
export const GET_SUBGROUPS_FAILURE = actionType('GET_SUBGROUPS_FAILURE');
export const CREATE_SUBGROUP_REQUEST = requestType<{
  /** A member id. */
  adminId: number;
  clubId: number;
  name: string;
  youthGroup?: EYouthGroup;
  groupPrivacy?: EGroupPrivacy;
}>('CREATE_SUBGROUP_REQUEST');
export const CREATE_SUBGROUP_SUCCESS = actionType('CREATE_SUBGROUP_SUCCESS');
export const CREATE_SUBGROUP_FAILURE = actionType('CREATE_SUBGROUP_FAILURE');
export const DELETE_SUBGROUP_REQUEST = requestType<{ clubId: number; subgroupId: number }>('DELETE_SUBGROUP_REQUEST');
/** Sets to which subgroups a member belongs; takes ids. */
export const UPDATE_SUBGROUPS_OF_MEMBER_REQUEST = requestType<{
  clubId: number;
  memberId: number;
  adminId: number;
  groups: number[];
}>('UPDATE_SUBGROUPS_OF_MEMBER_REQUEST');
export const UPDATE_SUBGROUPS_OF_MEMBER_SUCCESS = actionType('UPDATE_SUBGROUPS_OF_MEMBER_SUCCESS');
export const UPDATE_SUBGROUPS_OF_MEMBER_FAILURE = actionType('UPDATE_SUBGROUPS_OF_MEMBER_FAILURE');

export const createSubgroupAction = (
  adminId: number,
  clubId: number,
  name: string,
  youthGroup = EYouthGroup.None,
  groupPrivacy?: EGroupPrivacy,
) => action(CREATE_SUBGROUP_REQUEST, { adminId, clubId, name, youthGroup, groupPrivacy });
export const deleteSubgroupAction = (clubId: number, subgroupId: number) =>
  action(DELETE_SUBGROUP_REQUEST, { clubId, subgroupId });
export const updateSubgroupsOfMemberAction = (clubId: number, memberId: number, adminId: number, groups: number[]) =>
  action(UPDATE_SUBGROUPS_OF_MEMBER_REQUEST, { clubId, memberId, adminId, groups });

// Contacts of a member: parents and guardians
export const DELETE_MEMBERUSER_BY_SELF_REQUEST = requestType<{
  userId: number;
  groupId: number;
  memberId: number;
  memberUserId: number;
}>('DELETE_MEMBERUSER_BY_SELF_REQUEST');
export const DELETE_MEMBERUSER_BY_ADMIN_REQUEST = requestType<{
  groupId: number;
  memberId: number;
  memberuserId: number;
  adminId: number;
}>('DELETE_MEMBERUSER_BY_ADMIN_REQUEST');

export const deleteMemberuserBySelfAction = (userId: number, groupId: number, memberId: number, memberUserId: number) =>
  action(DELETE_MEMBERUSER_BY_SELF_REQUEST, { userId, groupId, memberId, memberUserId });
export const deleteMemberuserByAdminAction = (
  groupId: number,
  memberId: number,
  memberuserId: number,
  adminId: number,
) => action(DELETE_MEMBERUSER_BY_ADMIN_REQUEST, { groupId, memberId, memberuserId, adminId });

// Discussions
interface DiscussionAsMember {
  groupId: number;
  discussionId: number;
  memberId: number;
}
export const PIN_DISCUSSION_REQUEST = requestType<DiscussionAsMember>('PIN_DISCUSSION_REQUEST');
export const UNPIN_DISCUSSION_REQUEST = requestType<DiscussionAsMember>('UNPIN_DISCUSSION_REQUEST');
export const ADD_DISCUSSION_VIEW_REQUEST = actionType<DiscussionAsMember>('ADD_DISCUSSION_VIEW_REQUEST');
export const ADD_DISCUSSION_VIEW_SUCCESS = actionType('ADD_DISCUSSION_VIEW_SUCCESS');
export const ADD_DISCUSSION_VIEW_FAILURE = actionType('ADD_DISCUSSION_VIEW_FAILURE');

export const pinDiscussionAction = (groupId: number, discussionId: number, memberId: number) =>
  action(PIN_DISCUSSION_REQUEST, { groupId, discussionId, memberId });
export const unpinDiscussionAction = (groupId: number, discussionId: number, memberId: number) =>
  action(UNPIN_DISCUSSION_REQUEST, { groupId, discussionId, memberId });
export const addDiscussionViewAction = (groupId: number, discussionId: number, memberId: number) =>
  action(ADD_DISCUSSION_VIEW_REQUEST, { groupId, discussionId, memberId });

// E-mails to the members of the open group
export const GET_EMAILS_REQUEST = requestType<{
  groupId?: number;
  page?: number;
  recordCount?: number;
  /** With the first page, how many pages to read: as many as are on show. */
  pages?: number;
}>('GET_EMAILS_REQUEST');
export const GET_EMAILS_SUCCESS = actionType<{ emails: GroupEmailInfo[]; metaData: PageInfo | null; page: number }>(
  'GET_EMAILS_SUCCESS',
);
export const GET_EMAILS_FAILURE = actionType('GET_EMAILS_FAILURE');
export const SEND_EMAIL_REQUEST = requestType<{ payload: NewGroupEmailInfo }>('SEND_EMAIL_REQUEST');
export const SEND_EMAIL_SUCCESS = actionType<{ mail: GroupEmailInfo }>('SEND_EMAIL_SUCCESS');
export const SEND_EMAIL_FAILURE = actionType('SEND_EMAIL_FAILURE');
export const DELETE_EMAIL_REQUEST = requestType<{ emailId: number }>('DELETE_EMAIL_REQUEST');
export const DELETE_EMAIL_SUCCESS = actionType<{ emailId: number }>('DELETE_EMAIL_SUCCESS');
export const DELETE_EMAIL_FAILURE = actionType('DELETE_EMAIL_FAILURE');

export const getEmailsAction = (groupId?: number, page?: number, recordCount?: number, pages = 1) =>
  action(GET_EMAILS_REQUEST, { groupId, page, recordCount, pages });
export const sendEmailAction = (payload: NewGroupEmailInfo) => action(SEND_EMAIL_REQUEST, { payload });
export const deleteEmailAction = (emailId: number) => action(DELETE_EMAIL_REQUEST, { emailId });

// Joining from a list of groups
export const JOIN_GROUP_LIST_REQUEST = actionType<{ groupId: number }>('JOIN_GROUP_LIST_REQUEST');
export const JOIN_GROUP_LIST_SUCCESS = actionType<{ joinedGroup: { id: number; status: EMemberStatus } }>(
  'JOIN_GROUP_LIST_SUCCESS',
);
export const JOIN_GROUP_LIST_FAILURE = actionType<{ groupId: number }>('JOIN_GROUP_LIST_FAILURE');

export const joinGroupListAction = (groupId: number) => action(JOIN_GROUP_LIST_REQUEST, { groupId });

const showSuccess = (text: string) => openGlobalConfirmModal({ headerText: 'Success', buttonText: 'Ok', text });
/** If the invitation was for a child, the child becomes the member when the parent joins. `child` is its name. */
export const showJoinedGlobalModal = (groupName: string, child?: string) =>
  showSuccess(`${child ? `${child} is` : 'You are'} now a member of ${groupName}`);
export const showPendingGlobalModal = (groupName: string) => showSuccess(`You have requested to join ${groupName}`);

// Flows handle these, but no screen dispatches them yet
export const GET_MAIN_GROUPS_REQUEST = actionType('GET_MAIN_GROUPS_REQUEST');
/** Groups near the user's home. */
export const GET_MAIN_GROUPS_SUCCESS = actionType<{ groups: GroupInfo[] }>('GET_MAIN_GROUPS_SUCCESS');
export const GET_MAIN_GROUPS_FAILURE = actionType('GET_MAIN_GROUPS_FAILURE');
export const GET_YOUTH_GROUPS_REQUEST = actionType('GET_YOUTH_GROUPS_REQUEST');
export const GET_YOUTH_GROUPS_SUCCESS = actionType<{ youthGroups: GroupInfo[] }>('GET_YOUTH_GROUPS_SUCCESS');
export const GET_YOUTH_GROUPS_FAILURE = actionType('GET_YOUTH_GROUPS_FAILURE');
export const GET_GROUP_INFO_REQUEST = actionType<{ groupId: number }>('GET_GROUP_INFO_REQUEST');
export const GET_GROUP_INFO_SUCCESS = actionType<{ group?: GroupInfo; current?: null }>('GET_GROUP_INFO_SUCCESS');
export const GET_GROUP_INFO_FAILURE = actionType('GET_GROUP_INFO_FAILURE');
/** Despite its name, `userId` holds a member id. */
export const REMOVE_MEMBER_REQUEST = requestType<{ groupId: number; userId: number }>('REMOVE_MEMBER_REQUEST');
export const REMOVE_MEMBER_SUCCESS = actionType('REMOVE_MEMBER_SUCCESS');
export const REMOVE_MEMBER_FAILURE = actionType('REMOVE_MEMBER_FAILURE');

/** @unused Screens read a group from `GroupService`. */
export const dispatchGetGroupInfo = (groupId: number) => action(GET_GROUP_INFO_REQUEST, { groupId });
/** @unused */
export const removeCurrentGroup = () => action(GET_GROUP_INFO_SUCCESS, { current: null });
/** @unused The list of members calls `GroupService` itself. */
export const dispatchRemoveMember = (groupId: number, userId: number) =>
  action(REMOVE_MEMBER_REQUEST, { groupId, userId });

// Nothing sends these, and their flows in `flows/not-started.ts` are not running.
export const GET_GROUPS_REQUEST = actionType<{ searchString: string; limit: number; page: number }>(
  'GET_GROUPS_REQUEST',
);
export const JOIN_GROUP_REQUEST = actionType<{ groupId: number }>('JOIN_GROUP_REQUEST');
export const JOIN_GROUP_FAILURE = actionType('JOIN_GROUP_FAILURE');

/** @unused Does nothing: its flow is not running. */
export const dispatchGetGroups = (searchString: string, limit: number, page: number) =>
  action(GET_GROUPS_REQUEST, { searchString, limit, page });
/** @unused Does nothing: its flow is not running. `useGroupJoin` and `useMemberStatus` join groups. */
export const joinGroupAction = (groupId: number) => action(JOIN_GROUP_REQUEST, { groupId });
