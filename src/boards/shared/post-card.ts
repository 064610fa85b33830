import { EBoardPostTagType } from '@/foundation/enums';
import { navigate, push } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import { formatEventTagTime } from '@/foundation/time/event-times';
import type { BoardPostInfo, PostTagInfo } from '../records';
import type { TagCardProps } from './TagCard';

/** The limits beyond which a card in a list offers "See more". */
export const SHORT_MESSAGE = { characters: 150, lines: 3 };

export const isLongMessage = (message: string): boolean =>
  message.length > SHORT_MESSAGE.characters || message.split(/\r\n|\r|\n/).length > SHORT_MESSAGE.lines;

/** The props of `BoardPost` that are the same in a list and on the post's own screen. */
export const postCardOf = (post: BoardPostInfo) => ({
  userPhoto: getPhoto(post.user.photo),
  userName: `${post.user.firstName} ${post.user.lastName}`,
  datetime: post.onCreated,
  subject: post.subject,
  message: post.message,
  photo: post.photo?.name ? getPhoto(post.photo) : undefined,
  tags: post.tags,
  likeCount: post.likesCount,
  commentCount: post.commentsCount,
  seenByCount: post.viewsCount,
  isLiked: post.isLiked,
  onUserPress: () => push('ViewPlayerInfo', { userId: post.user.id }),
  onLikesNumberClick: () => navigate('BoardPostLikes', { postId: post.id, boardId: post.boardId }),
});

type Tile = TagCardProps & { key: string };

/** The `TagCard` props for a tag in the nested shape of post lists; null if it has no group or event. */
export function tagCardOf(tag: PostTagInfo): Tile | null {
  const { type, event, group } = tag;
  if (type === EBoardPostTagType.Event && event) {
    const { id, title = '', photo, onStart, timeZone } = event;
    return {
      key: `${event.type}-${id}`,
      name: title,
      numberOfLines: 1,
      photo: getPhoto(photo),
      onStart: onStart && timeZone ? (now) => formatEventTagTime(onStart, timeZone, now) : undefined,
      onPress: () => openTag(tag),
    };
  }
  if (!group) return null;
  const { id, name = '', photo } = group;
  const onPress = type === EBoardPostTagType.Group ? () => openTag(tag) : undefined;
  return { key: String(id), name, numberOfLines: 2, photo: getPhoto(photo), onPress };
}

/** Opens the event or the group that a tag points to, in whichever form the tag came. */
export function openTag({ type, event, group, ...tag }: PostTagInfo): void {
  const eventId = tag.eventId ?? event?.id;
  const groupId = tag.groupId ?? group?.id;
  if (type === EBoardPostTagType.Event && eventId) navigate('EventPage', { eventInfo: { id: eventId } });
  if (type === EBoardPostTagType.Group && groupId) navigate('GroupPage', { groupId });
}

/** The `TagCard` props on the post's own screen, for a tag in either shape; null for a tag without a name. */
export function detailTagCardOf(tag: PostTagInfo): Tile | null {
  const { type, id, name, photo, eventType, eventStart, eventTimeZone } = tag;
  if (!name) {
    const tile = tagCardOf(tag);
    return tile?.name ? tile : null;
  }
  return {
    key: `${eventType}-${id}`,
    name,
    numberOfLines: type === EBoardPostTagType.Event ? 1 : 2,
    photo: getPhoto(photo),
    onStart: eventStart && eventTimeZone ? (now) => formatEventTagTime(eventStart, eventTimeZone, now) : undefined,
    onPress: () => openTag(tag),
  };
}
