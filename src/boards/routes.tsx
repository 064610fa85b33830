import type { EventInfo } from '@/events/records';
import type { EEvent, EGroupType } from '@/foundation/enums';
import type { Screen } from '@/foundation/navigation/screens';
import type { GroupInfo } from '@/groups/records';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import type { BoardCommentInfo, ChosenTagInfo } from './records';

export interface DiscussionParams {
  groupInfo: { id: number | string } & Pick<GroupInfo, 'discussionPinId'>;
  discussionId: number | string;
  focusComment?: boolean;
  /** Joins the user to the group, and answers whether that worked. */
  joinEventGroup?: () => Promise<boolean>;
}

export interface PostDetailParams {
  boardId: number;
  postId: number;
  /** Comes with a push message about a comment; the page does without. */
  commentId?: number;
  focusCommentInput?: boolean;
}

/** `event` or `group` is what the post tells of; `toGroup` or `toCommunity` chooses where it goes. */
export interface CreatePostParams {
  event?: Pick<EventInfo, 'id' | 'title'>;
  group?: Pick<GroupInfo, 'id' | 'name'>;
  toGroup?: Pick<GroupInfo, 'id'>;
  /** The board of a city, by its slug or its id. */
  toCommunity?: string | number;
  /** Set by the screen: what the header's cross does. */
  onCreateBackPress?: () => void;
}

export interface ChooseTagParams {
  /** Gets the whole new choice. */
  chooseTags: (tags: ChosenTagInfo[]) => void;
  selectedTags?: ChosenTagInfo[];
  multiple?: boolean;
}

export interface RepliesParams {
  boardId: number;
  postId: number;
  /** The comment at the top of the thread. */
  commentId: number;
  /** The reply that is answered first. */
  replyingTo?: BoardCommentInfo;
}

/** The kind of event or group is only handed on. */
export interface UploadImageParams {
  postType?: 'event' | 'group';
  eventType?: EEvent;
  groupType?: EGroupType;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    Community: { slug: string };
    BoardRules: { boardId?: number; fromSignup?: boolean; onJoined?: () => void } | undefined;
    RequestBoard: { fromSignup?: boolean } | undefined;
    CreatePost: CreatePostParams | undefined;
    ChooseTag: ChooseTagParams;
    PostDetail: PostDetailParams;
    Replies: RepliesParams;
    BoardPostLikes: { boardId: number; postId: number };
    UploadImage: UploadImageParams | undefined;

    /** The board of the selected group. */
    Discussions: undefined;
    Discussion: DiscussionParams;
    DiscussionLikes: { discussionId: number };
    DiscussionSeenBy: { groupId: number; discussionId: number };
  }
}

export const boardScreens: Screen[] = [
  { name: 'Community', stacks: { shared: headerWith({ title: '', button: 'Post' }) } },
  { name: 'BoardRules', stacks: { shared: {} } },
  { name: 'RequestBoard', stacks: { shared: { title: 'Request your local board' } } },
  {
    name: 'CreatePost',
    stacks: {
      // The page asks first whether to discard what was written, then leaves.
      shared: (context) =>
        headerWith({
          title: 'Create Post',
          button: 'Post',
          headerLeft: () => <HeaderBackButton onPress={context.params.onCreateBackPress} override type="cross" />,
        })(context),
    },
  },
  { name: 'ChooseTag', stacks: { shared: headerWith({ title: 'Tag your group or event', button: 'Done' }) } },
  {
    name: 'PostDetail',
    stacks: {
      shared: headerWith({
        title: 'Post',
        button: 'More',
        icon: <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />,
      }),
    },
  },
  { name: 'Replies', stacks: { notification: {}, shared: {} } },
  { name: 'BoardPostLikes', stacks: { notification: {}, shared: {} } },
  { name: 'UploadImage', stacks: { explore: {} } },

  { name: 'Discussions', stacks: { shared: headerWith({ title: 'Board', button: 'Post' }) } },
  { name: 'Discussion', stacks: { shared: {} } },
  { name: 'DiscussionLikes', stacks: { shared: {} } },
  { name: 'DiscussionSeenBy', stacks: { shared: {} } },
];
