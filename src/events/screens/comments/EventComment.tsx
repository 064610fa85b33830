import { getPhoto } from '@/foundation/photos/photo';
import { CommentRow } from '@/ui/rows/CommentRow';
import type { EventCommentInfo } from '../../records';

interface EventCommentProps {
  c: EventCommentInfo;
  onMenuPress: () => void;
  onFavorite: () => void;
}

export function EventComment({ c: { user, message, onCreated, isLike, likesCount }, ...handlers }: EventCommentProps) {
  const author = { authorId: user.id, authorName: user.name, authorPhoto: getPhoto(user.photo) };
  const comment = { ...author, body: message, onCreated, isFavorited: isLike, favoriteCount: likesCount };
  return <CommentRow {...handlers} comment={comment} testID="event-comment" />;
}
