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

/** Whether the user is the last of these admins in the channel. */
export function isOnlyAdmin({ state }: Pick<ChatChannel, 'state'>, userId: string, adminIds: string[]) {
  const admins = usersOf(state.members).filter(({ id }) => adminIds.includes(id));
  return admins.length === 1 && admins[0]?.id === userId;
}

interface Peopled extends WithCid {
  state: Pick<ChatChannel['state'], 'members' | 'messages'>;
}

/**
 * The others in a channel, after whom it is called if it has no name. When the other person has left a private chat,
 * their messages still tell who it was.
 */
export function otherUsers({ cid, state }: Peopled, ownId?: number | string): ChatUserInfo[] {
  const isOther = ({ id }: ChatUserInfo) => id !== String(ownId);
  const others = usersOf(state.members).filter(isOther);
  if (others.length > 0 || !isPrivateChannelId(cid)) return others;
  return state.messages
    .flatMap(({ user }) => user ?? [])
    .filter(isOther)
    .slice(0, 1);
}

/** The title of a channel in which nobody else is left. */
export const NOBODY = 'Not found';

export const nameOf = (user?: ChatUserInfo | null) => user?.name || user?.id || 'Unnamed User';

export const namesOf = (users: ChatUserInfo[]) => users.map(nameOf).join(', ');
