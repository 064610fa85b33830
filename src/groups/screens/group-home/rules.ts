import { EBoardPrivacy } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { getWebURL } from '@/foundation/settings';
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

export type Creation = 'an event' | 'a post' | 'a listing';

/** Admins create everything, the others only posts, and only on a public board. */
export const mayCreate = (what: Creation, isAdmin: boolean, boardPrivacy: EBoardPrivacy) =>
  isAdmin || (what === 'a post' && boardPrivacy === EBoardPrivacy.Public);
