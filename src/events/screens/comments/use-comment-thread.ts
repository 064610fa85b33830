import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import { quietly } from '@/foundation/storage/quietly';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import type { EventCommentInfo } from '../../records';
import { EventService } from '../../service';

const PER_PAGE = 10;

const oldestFirst = (one: EventCommentInfo, other: EventCommentInfo) =>
  one.onCreated.localeCompare(other.onCreated) || one.id - other.id;

/** All comments on an event, oldest first. Each further page holds older comments, so it appears above the others. */
export function useCommentThread(eventId: number, userId: number) {
  const list = usePagedList(
    { eventId, userId },
    (_, next) => EventService.getEventComments(eventId, userId, PER_PAGE, next?.page),
    byId,
  );

  const showLike = (commentId: number, isLike: boolean) =>
    list.change((shown) =>
      shown.map((comment) =>
        comment.id === commentId && comment.isLike !== isLike
          ? { ...comment, isLike, likesCount: comment.likesCount + (isLike ? 1 : -1) }
          : comment,
      ),
    );

  /** An optimistic update, reverted if the request fails. */
  async function toggleLike({ id, isLike }: EventCommentInfo) {
    const send = isLike ? EventService.unFavoriteEventComment : EventService.favoriteEventComment;
    showLike(id, !isLike);
    if (!(await quietly(send(userId, eventId, id).then(() => true)))) showLike(id, isLike);
  }

  async function deleteComment({ id }: EventCommentInfo) {
    if (!(await EventService.deleteEventComment(eventId, id))) throw new Error(ERROR_NULL_RESPONSE);
    list.remove(id);
  }

  return { ...list, items: [...list.items].sort(oldestFirst), toggleLike, deleteComment };
}
