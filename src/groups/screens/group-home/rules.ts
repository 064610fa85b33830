import { EBoardPrivacy } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { getWebURL } from '@/foundation/settings';
import { isUser, type Person, type User } from '@/members/is-user';
import type { MemberInfo } from '@/members/records';
import type { GroupInfo } from '../../records';

export const informationOf = (group: GroupInfo) => ({
  photo: getPhoto(group.photo),
  name: group.name,
  groupType: group.groupPrivacy,
  location: group.location.address,
  rating: group.point,
  reviewsCount: group.reviewsCount,
  memberCount: group.membersCount,
  subGroupCount: group.club.groupsCount - 1,
});

export function invitationTo({ name, slug }: Pick<GroupInfo, 'name' | 'slug'>) {
  const link = `${getWebURL()}/${slug}`;
  const slogan = 'Join us on QUORVEL - the No.1 app for the real-time source for your local sports community.';
  return { link, message: `I’m part of ${name}.  ${slogan}\n\n${name}\n\n${link}` };
}

type Leaver = Person & Pick<MemberInfo, 'id' | 'fullName'>;

/** Asks whether a member shall leave. Families read who is meant, and who stays. */
export function questionBeforeLeaving(groupName: string, leaver: Leaver, myMembers: Leaver[], user: User) {
  const others = myMembers.filter(({ id }) => id !== leaver.id).map(({ firstName }) => firstName);
  if (others.length === 0 && isUser(leaver, user)) return `Do you want to leave ${groupName}`;
  const question = `Do you want to take ${leaver.fullName} out of ${groupName}?`;
  return others.length === 0 ? question : `${question} ${others.join(' and ')} will stay.`;
}

export type Creation = 'an event' | 'a post' | 'a listing';

/** Admins create everything, the others only posts, and only on a public board. */
export const mayCreate = (what: Creation, isAdmin: boolean, boardPrivacy: EBoardPrivacy) =>
  isAdmin || (what === 'a post' && boardPrivacy === EBoardPrivacy.Public);
