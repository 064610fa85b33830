import type { EventInfo } from '@/events/records';
import type { EEvent, EGroupType } from '@/foundation/enums';
import type { Screen } from '@/foundation/navigation/screens';
import type { GroupInfo } from '@/groups/records';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import type { BoardCommentInfo, ChosenTagInfo } from './records';

interface DiscussionParams {
  /** A link of the web site names the group by its slug. */
  groupInfo: { id: number | string } & Pick<GroupInfo, 'discussionPinId'>;
  discussionId: number;
  focusComment?: boolean;
  /** Joins the user to the group, and resolves to whether that worked. */
  joinEventGroup?: () => Promise<boolean>;
}

interface PostDetailParams {
  boardId: number;
  postId: number;
  /** Passed by push notifications about a comment; the screen does not use it. */
  commentId?: number;
  focusCommentInput?: boolean;
}

/** `event` or `group` is what the post is about; `toGroup` or `toCommunity` is where it is posted. */
interface CreatePostParams {
  event?: Pick<EventInfo, 'id' | 'title'>;
  group?: Pick<GroupInfo, 'id' | 'name'>;
  toGroup?: Pick<GroupInfo, 'id'>;
  /** The board of a city, by its slug or its id. */
  toCommunity?: string | number;
  /** Set by the screen: the handler of the header's close button. */
  onCreateBackPress?: () => void;
}

interface ChooseTagParams {
  /** Called with the complete new selection. */
  chooseTags: (tags: ChosenTagInfo[]) => void;
  selectedTags?: ChosenTagInfo[];
  multiple?: boolean;
}

interface RepliesParams {
  boardId: number;
  postId: number;
  /** The comment at the top of the thread. */
  commentId: number;
  /** The reply that the input starts out replying to. */
  replyingTo?: BoardCommentInfo;
}

/** `eventType` and `groupType` are only passed on to the next screen. */
interface UploadImageParams {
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
  {
    name: 'Community',
    load: () => import('./screens/CommunityContainer'),
    stacks: { shared: headerWith({ title: '', button: 'Post' }) },
  },
  { name: 'BoardRules', load: () => import('./screens/BoardRulesContainer'), stacks: { shared: { title: '' } } },
  {
    name: 'RequestBoard',
    load: () => import('./screens/RequestBoardContainer'),
    stacks: { shared: { title: 'Request your local board' } },
  },
  {
    name: 'CreatePost',
    load: () => import('./screens/create-post/CreatePostContainer'),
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
  {
    name: 'ChooseTag',
    load: () => import('./screens/ChooseTagContainer'),
    stacks: { shared: headerWith({ title: 'Tag your group or event', button: 'Done' }) },
  },
  {
    name: 'PostDetail',
    load: () => import('./screens/post/PostDetailContainer'),
    stacks: {
      shared: headerWith({
        title: 'Post',
        button: 'More',
        icon: <Icon name="iconFilledGray2NavigationMorethreedot" size={20} />,
      }),
    },
  },
  {
    name: 'Replies',
    load: () => import('./screens/post/RepliesContainer'),
    stacks: { notification: { title: 'Replies' }, shared: { title: 'Replies' } },
  },
  {
    name: 'BoardPostLikes',
    load: () => import('./screens/people/BoardPostLikesContainer'),
    stacks: { notification: { title: 'Likes' }, shared: { title: 'Likes' } },
  },
  {
    name: 'UploadImage',
    load: () => import('./screens/UploadImage'),
    stacks: { explore: { title: 'Upload image' } },
  },

  {
    name: 'Discussions',
    load: () => import('./screens/DiscussionsScreen'),
    stacks: { shared: headerWith({ title: 'Board', button: 'Post' }) },
  },
  {
    name: 'Discussion',
    load: () => import('./screens/discussion/DiscussionScreen'),
    stacks: { shared: { title: 'Discussion' } },
  },
  {
    name: 'DiscussionLikes',
    load: () => import('./screens/people/DiscussionLikeContainer'),
    stacks: { shared: { title: 'Likes' } },
  },
  {
    name: 'DiscussionSeenBy',
    load: () => import('./screens/people/DiscussionSeenByContainer'),
    stacks: { shared: { title: 'Seen by' } },
  },
];
