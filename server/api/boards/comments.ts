import { withProfile } from '@server/core/guards';
import { pageOf, pageQuery } from '@server/core/paging';
import { badInput, notFound } from '@server/core/refusal';
import { get, post, type Route, remove } from '@server/core/route';
import type { StoredPost, StoredPostComment } from '@server/world/boards';
import { now } from '@server/world/clock';
import { notify } from '@server/world/notifications';
import { COMMENTED } from '@server/world/sample-notices';
import { fullName, type StoredUser } from '@server/world/users';
import { newId, type World } from '@server/world/world';
import { checkRemover, readablePost } from './access';
import { checkTags, commentBody } from './body';
import { commentRecord } from './records';

const COMMENTS = '/boards/all/posts/#postId/comments';

const commentsOf = ({ postComments }: World, postId: number) =>
  postComments.filter((comment) => comment.postId === postId);

/** What a reply answers: another reply or, without one, the comment above it. Undefined for a comment on the post itself. */
function findAnswered(comments: StoredPostComment[], { threadId, parentId }: { threadId?: number; parentId?: number }) {
  if (threadId === undefined && parentId === undefined) return undefined;
  const thread = comments.find((comment) => comment.id === threadId && comment.threadId === null);
  const answered =
    parentId === undefined ? thread : comments.find(({ id, threadId: above }) => id === parentId && above === threadId);
  if (!thread || !answered) throw badInput('There is no such comment to reply to.');
  return answered;
}

function notifyAuthor(
  world: World,
  user: StoredUser,
  { id: postId, boardId, subject, userId }: StoredPost,
  comment: StoredPostComment,
  answered?: StoredPostComment,
) {
  const to = answered?.userId ?? userId;
  if (to === user.id) return;
  const what = answered ? 'replied to your comment on' : 'commented on your post';
  notify(world, to, {
    by: user.id,
    code: COMMENTED,
    message: `{${fullName(user)}} ${what} {${subject}}.`,
    target: { boardId, postId, commentId: comment.id },
  });
}

export const commentRoutes: Route[] = [
  // The newest comment first.
  get('5.4', COMMENTS, { who: withProfile, query: pageQuery }, ({ world, user, params, query }) => {
    const { id } = readablePost(world, user, params.postId);
    const threads = commentsOf(world, id).filter(({ threadId }) => threadId === null);
    return pageOf(threads.reverse(), query, (comment) => commentRecord(world, comment, user));
  }),
  post('5.4', COMMENTS, { who: withProfile, body: commentBody }, ({ world, user, params, body }) => {
    const about = readablePost(world, user, params.postId);
    const answered = findAnswered(commentsOf(world, about.id), body);
    checkTags(world, user, body.tags);
    const comment: StoredPostComment = {
      id: newId(world),
      postId: about.id,
      userId: user.id,
      message: body.message,
      onCreated: now(),
      tags: body.tags,
      likedBy: [],
      threadId: body.threadId ?? null,
      parentId: body.parentId ?? null,
    };
    world.postComments.push(comment);
    notifyAuthor(world, user, about, comment, answered);
    return commentRecord(world, comment, user);
  }),
  remove('5.4', `${COMMENTS}/#commentId`, { who: withProfile }, ({ world, user, params }) => {
    const about = readablePost(world, user, params.postId);
    const comment = commentsOf(world, about.id).find(({ id }) => id === params.commentId);
    if (!comment) throw notFound();
    checkRemover(world, user, about, comment.userId);
    world.postComments = world.postComments.filter(({ id, threadId }) => id !== comment.id && threadId !== comment.id);
    return true;
  }),
];
