import type { ChatChannel } from '../client/chat-client';
import type { ChatUserInfo } from '../records';

type Named = Pick<ChatChannel, 'cid'>;

export const isPrivateChannel = ({ cid }: Named) => cid.includes('private');

/** The group whose channel it is; nothing for any other channel. */
export const groupIdOf = ({ cid }: Named) => (cid.includes('group') ? Number(cid.split('group-')[1]) : undefined);

/** The chat service may store other entries among the members, so only numeric keys count. */
export const usersOf = (members: ChatChannel['state']['members']) =>
  Object.entries(members).flatMap(([key, { user }]) => (/^\d+$/.test(key) ? [user] : []));

export const otherUsers = (members: ChatChannel['state']['members'], ownId?: number | string) =>
  usersOf(members).filter(({ id }) => id !== String(ownId));

export const namesOf = (users: ChatUserInfo[]) => users.map(({ name, id }) => name || id || 'Unnamed User').join(', ');
