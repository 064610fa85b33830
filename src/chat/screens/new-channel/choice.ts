import { dispatchCreateChannel, dispatchInviteMembers } from '../../actions';
import { channelIdOf, isPrivateChannelId } from '../../channel-ids';

export interface Candidate {
  /** Children have their parent's `userId`, so only this tells the rows of a family apart. */
  id: number;
  userId: number;
  fullName?: string | null;
  photo?: string | null;
}

/** Those with an account who are not in the chat yet. */
export const selectable = <Person extends { userId?: number | null }>(
  people: Person[],
  taken: (number | undefined)[],
) =>
  people.filter((person): person is Person & { userId: number } => !!person.userId && !taken.includes(person.userId));

/** A private chat stays between its two people: with more of them a new channel begins. */
export function requestFor(chosen: Pick<Candidate, 'userId'>[], channelId?: string, currentMembers: number[] = []) {
  const ids = chosen.map(({ userId }) => userId);
  if (!channelId) return dispatchCreateChannel(ids);
  if (isPrivateChannelId(channelId)) return dispatchCreateChannel([...currentMembers, ...ids]);
  return dispatchInviteMembers(channelIdOf(channelId), chosen);
}
