import { openGlobalFailModal } from '@/foundation/common/actions';
import { pressToggle } from '@/foundation/flows/toggles';
import { isGone } from '@/foundation/http/failure';
import { newRecord } from '@/foundation/http/new-record';
import { findItem, type NextPage } from '@/foundation/http/paged-list';
import { required } from '@/foundation/http/required';
import { doOnce, writeOnce } from '@/foundation/http/write-once';
import { photoAt } from '@/foundation/photos/photo';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { useSentComments } from '@/ui/lists/use-sent-comments';
import type { ProfileInfo } from '@/user/records';
import { profileOf } from '@/user/selectors';
import { keepComments } from '../../components/comments/use-event-comments';
import type { EventCommentInfo } from '../../records';
import { EventService } from '../../service';

const PER_PAGE = 10;

const oldestFirst = (one: EventCommentInfo, other: EventCommentInfo) =>
  one.onCreated.localeCompare(other.onCreated) || one.id - other.id;

/** As the event's page shows it. */
const newComment = ({ id, fullname, photo }: ProfileInfo, message: string): EventCommentInfo => ({
  id: 0,
  message,
  onCreated: '',
  likesCount: 0,
  isLike: false,
  user: { id, name: fullname, photo: photoAt(photo) },
});

/** All comments on an event, oldest first. Each further page holds older comments, so it appears above the others. */
export function useCommentThread(eventId: number, userId: number) {
  const dispatch = useAppDispatch();
  const profile = useAppSelector(profileOf);
  const readPage = (next?: NextPage) => EventService.getEventComments(eventId, userId, PER_PAGE, next?.page);
  const list = usePagedList({ eventId, userId }, (_, next) => readPage(next), byId);

  const { sent, send } = useSentComments(list);
  const post = (message: string) =>
    send(message, async () => {
      await write(message);
      if (profile) handOver([newComment(profile, message), ...list.items]);
    });

  /** To the event's page, which may not be able to read the comments again. */
  function handOver(items: EventCommentInfo[]) {
    if (!list.metaData) return;
    const totalItemCount = list.metaData.totalItemCount + items.length - list.items.length;
    keepComments(eventId, { items, metaData: { ...list.metaData, totalItemCount } });
  }

  const write = (message: string) =>
    writeOnce<unknown>({
      send: () => EventService.postEventComment(eventId, message),
      ...newRecord({
        list: async () => (await EventService.getEventComments(eventId, userId, PER_PAGE)).items,
        isIt: (comment) => comment.user.id === userId && comment.message === message,
        listed: list.phase === 'ready' ? list.items : undefined,
      }),
      whether: 'your comment was sent',
      what: { eventId, userId, message },
    });

  async function toggleLike({ id, isLike }: EventCommentInfo) {
    const { error } = await pressToggle({
      item: `event-comment-${id}-by-${userId}`,
      isOn: !isLike,
      send: () =>
        (isLike ? EventService.unFavoriteEventComment : EventService.favoriteEventComment)(userId, eventId, id),
      show: (isOn, write) =>
        list.change(
          (shown) =>
            shown.map((comment) =>
              comment.id === id && comment.isLike !== isOn
                ? { ...comment, isLike: isOn, likesCount: comment.likesCount + (isOn ? 1 : -1) }
                : comment,
            ),
          write,
        ),
    });
    if (isGone(error)) dispatch(openGlobalFailModal(error));
  }

  async function deleteComment({ id }: EventCommentInfo) {
    await doOnce({
      send: async () => required(await EventService.deleteEventComment(eventId, id)),
      isDone: async () => !(await findItem(readPage, (comment) => comment.id === id)),
      whether: 'the comment was deleted',
      what: { eventId, id },
    });
    list.remove(id);
    handOver(list.items.filter((comment) => comment.id !== id));
  }

  return { ...list, items: [...list.items].sort(oldestFirst), sent, post, toggleLike, deleteComment };
}
