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
  /** Whether the signed-in user has joined it. */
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
  /** A photo with an empty name means no photo. */
  photo?: PhotoInfo;
  tags: PostTagInfo[];
  onCreated: string;
  likesCount: number;
  commentsCount: number;
  viewsCount: number;
  /** Whether the signed-in user likes it. */
  isLiked: boolean;
  /** Whether the signed-in user's view has been counted. */
  seen: boolean;
}

export interface BoardUserInfo {
  id: number;
  firstName: string;
  lastName: string;
  photo?: PhotoInfo;
  /** The full name, which authors of replies may have. If present, it is shown instead of first and last name. */
  name?: string;
}

export interface BoardCommentInfo {
  id: number;
  postId: number;
  user: BoardUserInfo;
  message: string;
  onCreated: string;
  likesCount: number;
  /** Whether the signed-in user likes it. */
  isLiked: boolean;
  /** The name of the person replied to. */
  parentAuthorName?: string;
  tags: PostTagInfo[];
  /** The replies, oldest first. Only top-level comments have them. */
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
  /** For a reply: the id of its top-level comment. */
  threadId?: number;
  /** The id of the reply that this one replies to. */
  parentId?: number;
}

/** The content of a comment input. */
export interface TypedComment {
  text: string;
  tags: ChosenTagInfo[];
  /** The reply being replied to. */
  target?: BoardCommentInfo;
  /** It was sent, did not arrive, and has not been changed since. */
  hasFailed?: boolean;
}

/** A comment of the user that the list of comments does not hold yet. */
export interface SentPostComment {
  id: number;
  postId: number;
  /** For a reply: the id of its top-level comment. */
  threadId?: number;
  text: string;
  isStored: boolean;
}

/**
 * The group or event that a post, comment or reply is tagged with. It comes in two shapes: lists of posts nest it in
 * `group` or `event`; a single post and comments use the flat fields below. A tag without a name is not shown.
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

  /** The id of the tag itself, not of its group or event. */
  id?: number;
  /** If both ids are missing, the id in `group` or `event` is used. */
  groupId?: number;
  eventId?: number;
  /** The group's name or the event's title. */
  name?: string;
  photo?: PhotoInfo;
  eventType?: EEventType;
  eventStart?: string;
  eventTimeZone?: string;
}

/** A tag as chosen in the editor. It has `groupId` or `eventId`, depending on its type. */
export interface ChosenTagInfo extends Pick<PostTagInfo, 'type' | 'groupId' | 'eventId'> {
  name: string;
}
