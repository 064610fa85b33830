import type { CoachInfo, EnrollmentInfo, PackageInfo } from '@/coaching/records';
import { action, actionType, requestType } from '@/foundation/store/actions';
import type { GroupInfo } from '@/groups/records';
import type { ChatClient } from './client/chat-client';
import type { ChatUserInfo } from './records';

// The connection
export const CONNECT_CHATSERVER_REQUEST = actionType('CONNECT_CHATSERVER_REQUEST');
export const CONNECT_CHATSERVER_SUCCESS = actionType<{ chatClient: ChatClient }>('CONNECT_CHATSERVER_SUCCESS');
export const CONNECT_CHATSERVER_FAILURE = actionType('CONNECT_CHATSERVER_FAILURE');
export const DEHYDRATE_CHAT_STORE = actionType('DEHYDRATE_CHAT_STORE');
export const UPDATE_CHAT_NOTIFICATION_COUNT = actionType('UPDATE_CHAT_NOTIFICATION_COUNT');

// Channels and who is in them
export const CREATE_GROUP_CHANNEL_REQUEST = actionType<{ group: Pick<GroupInfo, 'id'> }>(
  'CREATE_GROUP_CHANNEL_REQUEST',
);
export const CREATE_GROUP_CHANNEL_SUCCESS = actionType('CREATE_GROUP_CHANNEL_SUCCESS');
export const CREATE_GROUP_CHANNEL_FAILURE = actionType('CREATE_GROUP_CHANNEL_FAILURE');
/** `users` are user ids. */
export const CREATE_CHANNEL_REQUEST = requestType<{ users: number[] }>('CREATE_CHANNEL_REQUEST');
export const CREATE_CHANNEL_SUCCESS = actionType('CREATE_CHANNEL_SUCCESS');
export const CREATE_CHANNEL_FAILURE = actionType('CREATE_CHANNEL_FAILURE');
export const INVITE_MEMBER_TO_CHANNEL_REQUEST = requestType<{ channelId: string; users: InvitedMember[] }>(
  'INVITE_MEMBER_TO_CHANNEL_REQUEST',
);
export const INVITE_MEMBER_TO_CHANNEL_SUCCESS = actionType('INVITE_MEMBER_TO_CHANNEL_SUCCESS');
export const INVITE_MEMBER_TO_CHANNEL_FAILURE = actionType('INVITE_MEMBER_TO_CHANNEL_FAILURE');
export const ADD_MEMBER_TO_CHAT_REQUEST = actionType<{ groupId: number; userId: number }>('ADD_MEMBER_TO_CHAT_REQUEST');
const REMOVE_CHAT_MEMBER_REQUEST = actionType<{ channelId: string; users: number[] }>('REMOVE_CHAT_MEMBER_REQUEST');
export const LEAVE_CHANNEL_REQUEST = requestType<{ channelId: string }>('LEAVE_CHANNEL_REQUEST');
export const LEAVE_CHANNEL_SUCCESS = actionType('LEAVE_CHANNEL_SUCCESS');
export const LEAVE_CHANNEL_FAILURE = actionType('LEAVE_CHANNEL_FAILURE');
export const UPDATE_CHANNEL_REQUEST = requestType<{ channelId: string; group: { name: string; photo: string } }>(
  'UPDATE_CHANNEL_REQUEST',
);
export const UPDATE_CHANNEL_SUCCESS = actionType('UPDATE_CHANNEL_SUCCESS');
export const UPDATE_CHANNEL_FAILURE = actionType('UPDATE_CHANNEL_FAILURE');
/** Opens the member menu for this user on the channel screen; null closes it. */
export const SET_CHANNEL_SELECTED_MEMBER = actionType<{ user: ChatUserInfo | null }>('SET_CHANNEL_SELECTED_MEMBER');

// Opening a channel
export const NAVIGATE_GROUP_CHAT_REQUEST = actionType<{ group: Pick<GroupInfo, 'id'> }>('NAVIGATE_GROUP_CHAT_REQUEST');
export const NAVIGATE_GROUP_CHAT_FAILURE = actionType('NAVIGATE_GROUP_CHAT_FAILURE');
export const NAVIGATE_PRIVATE_CHAT_REQUEST = requestType<PrivateChatRequest>('NAVIGATE_PRIVATE_CHAT_REQUEST');
export const NAVIGATE_PRIVATE_CHAT_SUCCESS = actionType('NAVIGATE_PRIVATE_CHAT_SUCCESS');
export const NAVIGATE_PRIVATE_CHAT_FAILURE = actionType('NAVIGATE_PRIVATE_CHAT_FAILURE');
/** Opens a channel, once the chat is connected. */
export const NAVIGATE_CHANNEL_REQUEST = actionType<{ channelId: string }>('NAVIGATE_CHANNEL_REQUEST');
export const NAVIGATE_CHANNEL_SUCCESS = actionType('NAVIGATE_CHANNEL_SUCCESS');
export const NAVIGATE_CHANNEL_FAILURE = actionType('NAVIGATE_CHANNEL_FAILURE');
/** Tells a coach in the private chat what the user has just booked. */
export const SEND_COACH_MESSAGE_REQUEST = actionType<CoachMessageRequest>('SEND_COACH_MESSAGE_REQUEST');

/** A member of a group, as the lists of members carry it; one without an account has no `userId`. */
export interface InvitedMember {
  userId?: number | null;
}

export interface PrivateChatRequest {
  /** May be a string, as user ids are in the chat service. */
  userId: number | string;
  /** Sent once the channel is found or made. */
  message?: string;
  /** Does not navigate to the channel. */
  blockNav?: boolean;
}

type BookedTimes = Pick<EnrollmentInfo, 'preferredDays' | 'preferredTimes'>;

type CoachMessageRequest = {
  package: Pick<PackageInfo, 'id' | 'name'>;
  coach: { user: Pick<CoachInfo['user'], 'id'> };
} & ({ enrollmentId: number; times?: undefined } | { enrollmentId?: undefined; times: BookedTimes });

export const dispatchConnectChatServer = () => action(CONNECT_CHATSERVER_REQUEST);
/** @unused */
export const removeChatClient = () => action(CONNECT_CHATSERVER_FAILURE);
export const dispatchNavigateGroupChat = (group: Pick<GroupInfo, 'id'>) =>
  action(NAVIGATE_GROUP_CHAT_REQUEST, { group });
export const dispatchNavigatePrivateChat = (userId: number | string, message?: string, blockNav?: boolean) =>
  action(NAVIGATE_PRIVATE_CHAT_REQUEST, { userId, message, blockNav });
export const dispatchCreateChannel = (users: number[]) => action(CREATE_CHANNEL_REQUEST, { users });
export const dispatchInviteMembers = (channelId: string, users: InvitedMember[]) =>
  action(INVITE_MEMBER_TO_CHANNEL_REQUEST, { channelId, users });
/** @unused */
export const dispatchUpdateChatNotificationCount = () => action(UPDATE_CHAT_NOTIFICATION_COUNT);
export const dispatchNavigateChannel = (channelId: string) => action(NAVIGATE_CHANNEL_REQUEST, { channelId });
/** @unused Users leave a chat by `useLeaveAndRemove`. */
export const dispatchLeaveChannel = (channelId: string) => action(LEAVE_CHANNEL_REQUEST, { channelId });
export const dispatchSetChannelSelectedMember = (user: ChatUserInfo | null) =>
  action(SET_CHANNEL_SELECTED_MEMBER, { user });
/** @unused Does nothing: `useLeaveAndRemove` removes members. */
export const dispatchRemoveChatMembers = (channelId: string, users: number[]) =>
  action(REMOVE_CHAT_MEMBER_REQUEST, { channelId, users });
/** The booking's id may be unknown: its days and times do as well. */
export const sendCoachMessage = (
  bookedPackage: CoachMessageRequest['package'],
  coach: CoachMessageRequest['coach'],
  booking: number | BookedTimes,
) =>
  action(SEND_COACH_MESSAGE_REQUEST, {
    package: bookedPackage,
    coach,
    ...(typeof booking === 'number' ? { enrollmentId: booking } : { times: booking }),
  });
