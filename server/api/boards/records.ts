import type { StoredBoard, StoredPost, StoredPostComment } from '@server/world/boards';
import { groupById } from '@server/world/groups';
import { fullName } from '@server/world/users';
import type { World } from '@server/world/world';
import type { BoardCommentInfo, BoardPostInfo, PostTagInfo } from '@/boards/records';
import { userSummary } from '../records/user';

type StoredTag = StoredPost['tags'][number];

const titleOf = (world: World, board?: StoredBoard) => board?.title ?? groupById(world, board?.groupId)?.name ?? '';

/** A tag in a list of posts. An event that is gone keeps its place, without a title. */
function nestedTag({ groups, events }: World, { type, groupId, eventId }: StoredTag): PostTagInfo {
  const group = groups.find(({ id }) => id === groupId);
  const event = events.find(({ id }) => id === eventId);
  return {
    type,
    group: group && { id: group.id, name: group.name, photo: group.photo },
    event:
      eventId === undefined
        ? undefined
        : {
            id: eventId,
            type: event?.eventType,
            title: event?.title ?? '',
            photo: event?.photo,
            onStart: event?.schedule.onStart,
            timeZone: event?.schedule.timeZone,
          },
  };
}

/** A tag of a comment. */
const flatTag =
  ({ groups, events }: World) =>
  (tag: StoredTag, index: number): PostTagInfo => ({
    ...tag,
    id: index + 1,
    name: groups.find(({ id }) => id === tag.groupId)?.name ?? events.find(({ id }) => id === tag.eventId)?.title ?? '',
  });

/** A tag of a post that is read alone. */
const describedTag =
  (world: World) =>
  (tag: StoredTag, index: number): PostTagInfo => {
    const { group, event } = nestedTag(world, tag);
    return {
      ...flatTag(world)(tag, index),
      photo: (group ?? event)?.photo,
      eventType: event?.type,
      eventStart: event?.onStart,
      eventTimeZone: event?.timeZone,
    };
  };

/** A post in a list, as one user reads it. */
export function postRecord(world: World, post: StoredPost, readerId: number): BoardPostInfo {
  const { userId, tags, likedBy, seenBy, ...own } = post;
  return {
    ...own,
    board: {
      id: post.boardId,
      title: titleOf(
        world,
        world.boards.find(({ id }) => id === post.boardId),
      ),
    },
    user: userSummary(world, userId),
    tags: tags.map((tag) => nestedTag(world, tag)),
    likesCount: likedBy.length,
    commentsCount: world.postComments.filter(({ postId }) => postId === post.id).length,
    viewsCount: seenBy.length,
    isLiked: likedBy.includes(readerId),
    seen: seenBy.includes(readerId),
  };
}

export const postDetails = (world: World, post: StoredPost, readerId: number): BoardPostInfo => ({
  ...postRecord(world, post, readerId),
  tags: post.tags.map(describedTag(world)),
});

/** A comment with its replies, the oldest first. */
export function commentRecord(world: World, comment: StoredPostComment, readerId: number): BoardCommentInfo {
  const { userId, tags, likedBy, threadId, parentId, ...own } = comment;
  const answered = world.postComments.find(({ id }) => id === parentId);
  return {
    ...own,
    user: userSummary(world, userId),
    tags: tags.map(flatTag(world)),
    likesCount: likedBy.length,
    isLiked: likedBy.includes(readerId),
    parentAuthorName: answered && fullName(userSummary(world, answered.userId)),
    comments: world.postComments
      .filter((reply) => reply.threadId === comment.id)
      .map((reply) => commentRecord(world, reply, readerId)),
  };
}
