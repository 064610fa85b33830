import type { ChatChannel } from '../client/chat-client';

type Named = Pick<ChatChannel, 'cid'>;

export const isPrivateChannel = ({ cid }: Named) => cid.includes('private');

/** The group whose channel it is; nothing for any other channel. */
export const groupIdOf = ({ cid }: Named) => (cid.includes('group') ? Number(cid.split('group-')[1]) : undefined);

/** The chat service may keep other entries among the members: only those under a user id count. */
export const usersOf = (members: ChatChannel['state']['members']) =>
  Object.entries(members).flatMap(([key, { user }]) => (/^\d+$/.test(key) ? [user] : []));
