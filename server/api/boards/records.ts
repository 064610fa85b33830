import type { StoredBoard, StoredPost, StoredPostComment } from '@server/world/boards';
import { groupById } from '@server/world/groups';
import { fullName, type StoredUser } from '@server/world/users';
import type { World } from '@server/world/world';
import type { BoardCommentInfo, BoardPostInfo, PostTagInfo } from '@/boards/records';
import { mayOpen } from '../events/rights';
import { userSummary } from '../records/user';

type StoredTag = StoredPost['tags'][number];

const titleOf = (world: World, board?: StoredBoard) => board?.title ?? groupById(world, board?.groupId)?.name ?? '';

/** The event that a tag points to. Undefined if it is gone, or if the reader may not open it. */
const taggedEvent = (world: World, reader: StoredUser, { eventId }: StoredTag) =>
  world.events.find((event) => event.id === eventId && mayOpen(world, reader, event));

/** A tag in a list of posts. An event that is gone keeps its place, without a title. */
function nestedTag(world: World, reader: StoredUser, tag: StoredTag): PostTagInfo {
  const { type, groupId, eventId } = tag;
  const group = world.groups.find(({ id }) => id === groupId);
  const event = taggedEvent(world, reader, tag);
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
  (world: World, reader: StoredUser) =>
  (tag: StoredTag, index: number): PostTagInfo => ({
    ...tag,
    id: index + 1,
    name: groupById(world, tag.groupId)?.name ?? taggedEvent(world, reader, tag)?.title ?? '',
  });

/** A tag of a post that is read alone. */
const describedTag =
  (world: World, reader: StoredUser) =>
  (tag: StoredTag, index: number): PostTagInfo => {
    const { group, event } = nestedTag(world, reader, tag);
    return {
      ...flatTag(world, reader)(tag, index),
      photo: (group ?? event)?.photo,
      eventType: event?.type,
      eventStart: event?.onStart,
      eventTimeZone: event?.timeZone,
    };
  };

/** A post in a list, as one user reads it. */
export function postRecord(world: World, post: StoredPost, reader: StoredUser): BoardPostInfo {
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
    tags: tags.map((tag) => nestedTag(world, reader, tag)),
    likesCount: likedBy.length,
    commentsCount: world.postComments.filter(({ postId }) => postId === post.id).length,
    viewsCount: seenBy.length,
    isLiked: likedBy.includes(reader.id),
    seen: seenBy.includes(reader.id),
  };
}

export const postDetails = (world: World, post: StoredPost, reader: StoredUser): BoardPostInfo => ({
  ...postRecord(world, post, reader),
  tags: post.tags.map(describedTag(world, reader)),
});

/** A comment with its replies, the oldest first. */
export function commentRecord(world: World, comment: StoredPostComment, reader: StoredUser): BoardCommentInfo {
  const { userId, tags, likedBy, threadId, parentId, ...own } = comment;
  const answered = world.postComments.find(({ id }) => id === parentId);
  return {
    ...own,
    user: userSummary(world, userId),
    tags: tags.map(flatTag(world, reader)),
    likesCount: likedBy.length,
    isLiked: likedBy.includes(reader.id),
    parentAuthorName: answered && fullName(userSummary(world, answered.userId)),
    comments: world.postComments
      .filter((reply) => reply.threadId === comment.id)
      .map((reply) => commentRecord(world, reply, reader)),
  };
}
