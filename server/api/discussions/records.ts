/*
 * Builds what the app shows of discussions, their comments and the people who viewed or liked
 * them. Authors are looked up among the users and viewers among the members, because that is how
 * their ids are stored. Somebody who can't be found gets an empty name and photo, so old entries
 * don't make a whole page fail.
 */
import { addressOf } from '@server/pictures/photo';
import type { StoredDiscussion, StoredDiscussionComment } from '@server/world/discussions';
import type { GroupMember } from '@server/world/members';
import { fullName } from '@server/world/users';
import type { World } from '@server/world/world';
import type { DiscussionCommentInfo, DiscussionInfo, DiscussionViewerInfo } from '@/groups/records';

function authorOf({ users }: World, authorId: number) {
  const author = users.find(({ id }) => id === authorId);
  return { authorId, authorName: author ? fullName(author) : '', authorPhoto: author?.photo ?? '' };
}

/**
 * A discussion is judged for one reader, a member and not a user, since likedBy holds member ids.
 * Without a reader it is shown as not liked.
 */
export const discussionRecord = (
  world: World,
  { id, authorId, body, defaultPhoto, onCreated, likedBy, seenBy }: StoredDiscussion,
  reader?: GroupMember,
): DiscussionInfo => ({
  id,
  ...authorOf(world, authorId),
  body,
  defaultPhoto,
  onCreated,
  favoritesCount: likedBy.length,
  viewCount: seenBy.length,
  isFavorited: reader !== undefined && likedBy.includes(reader.id),
});

/**
 * Takes several readers, and a like by one of them is enough. The count stays one per member: if
 * two of the caller's members like the comment, it is 2.
 */
export const commentRecord = (
  world: World,
  { id, authorId, body, onCreated, likedBy }: StoredDiscussionComment,
  readers: GroupMember[],
): DiscussionCommentInfo => ({
  id,
  ...authorOf(world, authorId),
  body,
  onCreated,
  favoriteCount: likedBy.length,
  isFavorited: readers.some((reader) => likedBy.includes(reader.id)),
});

export const viewerRecord = ({ members }: World, memberId: number): DiscussionViewerInfo => {
  const member = members.find(({ id }) => id === memberId);
  // A member's stored photo is turned into an address first; without a photo the text stays empty.
  return { userName: member ? fullName(member) : '', userPhoto: member?.photo ? addressOf(member.photo) : '' };
};
