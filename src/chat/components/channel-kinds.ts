import { isPrivateChannelId } from '../channel-ids';
import type { ChatChannel } from '../client/chat-client';
import type { ChatUserInfo } from '../records';

type WithCid = Pick<ChatChannel, 'cid'>;

export const isPrivateChannel = ({ cid }: WithCid) => isPrivateChannelId(cid);

/** The group whose channel it is; nothing for any other channel. */
export const groupIdOf = ({ cid }: WithCid) => (cid.includes('group') ? Number(cid.split('group-')[1]) : undefined);

/** The chat service may store other entries among the members, so only numeric keys count. */
export const usersOf = (members: ChatChannel['state']['members']) =>
  Object.entries(members).flatMap(([key, { user }]) => (/^\d+$/.test(key) ? [user] : []));

export const otherUsers = (members: ChatChannel['state']['members'], ownId?: number | string) =>
  usersOf(members).filter(({ id }) => id !== String(ownId));

export const namesOf = (users: ChatUserInfo[]) => users.map(({ name, id }) => name || id || 'Unnamed User').join(', ');
