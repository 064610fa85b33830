import type { EBoardPostTagType, EDistance, EEventType } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import type { PlaceInfo } from '@/foundation/places/place';

/** A board: the community of a city. */
export interface BoardInfo {
  id: number;
  /** Names the board in routes and calls, in place of the id. */
  slug: string;
  title: string;
  photo?: PhotoInfo;
  location: PlaceInfo;
  /** Whether the asking user has joined it. */
  isJoined: boolean;
}

export interface BoardQuery {
  latitude: number;
  longitude: number;
  userId: number;
  distance: EDistance;
}

/** A post on the board of a city or of a group. */
export interface BoardPostInfo {
  id: number;
  boardId: number;
  board: { id: number; title: string };
  user: BoardUserInfo;
  subject: string;
  message: string;
  /** One with an empty name counts as none. */
  photo?: PhotoInfo;
  tags: PostTagInfo[];
  onCreated: string;
  likesCount: number;
  commentsCount: number;
  viewsCount: number;
  /** Whether the asking user likes it. */
  isLiked: boolean;
  /** Whether the asking user's view is counted already. */
  seen: boolean;
}

export interface BoardUserInfo {
  id: number;
  firstName: string;
  lastName: string;
  photo?: PhotoInfo;
  /** Authors of replies may carry the whole name here; it is then the one to show. */
  name?: string;
}

export interface BoardCommentInfo {
  id: number;
  postId: number;
  user: BoardUserInfo;
  message: string;
  onCreated: string;
  likesCount: number;
  /** Whether the asking user likes it. */
  isLiked: boolean;
  /** Who is answered. */
  parentAuthorName?: string;
  tags: PostTagInfo[];
  /** The replies, oldest first; on comments that are no replies themselves. */
  comments?: BoardCommentInfo[];
}

/** A user who likes a post. */
export interface BoardPostLikerInfo {
  id: number;
  name: string;
  /** An image address. */
  photo: string;
}

export interface BoardPostDraft {
  subject: string;
  message: string;
  /** The file name of a picture that has been stored: the last part of its address. */
  photo: string | null;
  tags: ChosenTagInfo[];
}

export interface BoardCommentDraft {
  message: string;
  tags: Omit<ChosenTagInfo, 'name'>[];
  /** The comment under which a reply stands. */
  threadId?: number;
  /** The reply that is answered. */
  parentId?: number;
}

/** What stands in a comment field. */
export interface TypedComment {
  text: string;
  tags: ChosenTagInfo[];
  /** The reply that it answers. */
  target?: BoardCommentInfo;
}

/**
 * The group or event that a post, a comment or a reply points to. Lists of posts nest it in `group` or `event`; a post
 * read alone and comments describe it in the fields below these. A tag without a name is not shown.
 */
export interface PostTagInfo {
  type: EBoardPostTagType;
  group?: { id: number; name?: string; photo?: PhotoInfo };
  event?: {
    id: number;
    type?: EEventType;
    title?: string;
    photo?: PhotoInfo;
    onStart?: string;
    timeZone?: string;
  };

  /** The tag's own. */
  id?: number;
  /** Where neither of the two is there, the id in `group` or `event` serves. */
  groupId?: number;
  eventId?: number;
  /** The group's name or the event's title. */
  name?: string;
  photo?: PhotoInfo;
  eventType?: EEventType;
  eventStart?: string;
  eventTimeZone?: string;
}

/** A tag as its writer chose it: it names the one of the two ids that fits its type. */
export interface ChosenTagInfo extends Pick<PostTagInfo, 'type' | 'groupId' | 'eventId'> {
  name: string;
}
