import { isPrivateChannelId } from '../channel-ids';
import type { ChatChannel } from '../client/chat-client';
import type { ChatMemberInfo, ChatUserInfo } from '../records';

type WithCid = Pick<ChatChannel, 'cid'>;

export const isPrivateChannel = ({ cid }: WithCid) => isPrivateChannelId(cid);

/** The group whose channel it is; nothing for any other channel. */
export const groupIdOf = ({ cid }: WithCid) => (cid.includes('group') ? Number(cid.split('group-')[1]) : undefined);

/** The chat service may know others too, such as the back end. They are no users of the app, and have no number. */
export const isPerson = ({ id }: Pick<ChatUserInfo, 'id'>) => /^\d+$/.test(id);

const peopleIn = (members: ChatMemberInfo[]) => members.map(({ user }) => user).filter(isPerson);

export const usersOf = (members: ChatChannel['state']['members']) => peopleIn(Object.values(members));

/** Everybody in a channel, also where it has loaded only some of many members. */
export async function readMembers(channel: ChatChannel): Promise<ChatUserInfo[]> {
  const { data, state } = channel;
  const known = Object.values(state.members);
  return peopleIn(known.length === data.member_count ? known : await channel.queryMembers());
}

interface Peopled extends WithCid {
  state: Pick<ChatChannel['state'], 'members' | 'messages'>;
}

/**
 * The others in a channel, after whom it is called if it has no name. When the other person has left a private chat,
 * their messages still tell who it was.
 */
export function otherUsers({ cid, state }: Peopled, ownId?: number | string): ChatUserInfo[] {
  const isOther = (user: ChatUserInfo) => user.id !== String(ownId) && isPerson(user);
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
