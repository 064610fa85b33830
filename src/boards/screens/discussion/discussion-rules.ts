import { EMemberStatus } from '@/foundation/enums';
import { IMAGE_URL } from '@/foundation/settings';
import { isUser, type User } from '@/members/is-user';
import type { MemberInfo } from '@/members/records';

export const getDiscussionImage = (name?: string | null) => (name ? `${IMAGE_URL}/thumbnailcontainer/${name}` : null);

export const counted = (count: number, word: string) => `${count} ${word}${count === 1 ? '' : 's'}`;

export const countAfterLike = (count: number, liked: boolean) => Math.max(0, count + (liked ? 1 : -1));

/** What the menu of a discussion or of a comment offers. */
export const rightsOf = ({ authorId }: { authorId: number }, userId: number | undefined, isAdmin: boolean) => ({
  mayReport: authorId !== userId,
  mayDelete: isAdmin || authorId === userId,
});

/** The member as whom the user reads and writes: in person where possible, else through a family member. */
export function actingMember(members: MemberInfo[], user?: User): MemberInfo | undefined {
  const enabled = members.filter(({ status }) => status === EMemberStatus.Enabled);
  return enabled.find((member) => user && isUser(member, user)) ?? enabled[0];
}

export type JoinReason = 'like' | 'likeComment' | 'comment';

const MEMBERS_ONLY = {
  like: { headerText: "Can't like a discussion", text: 'To like a discussion you must be a member of this group.' },
  likeComment: { headerText: "Can't like a discussion", text: 'To like a comment you must be a member of this group.' },
  comment: { headerText: "Can't write a comment", text: 'To write a comment you must be a member of this group.' },
};

/** The texts of the dialog that invites somebody who is no member to join the group. */
export const renderDiscussionMemberMenu = (reason: JoinReason) => MEMBERS_ONLY[reason];
