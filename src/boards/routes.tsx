import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';

export interface DiscussionParams {
  groupInfo: { id: number | string };
  discussionId: number | string;
  focusComment?: boolean;
  joinEventGroup?: boolean;
}

export interface PostDetailParams {
  boardId: number;
  postId: number;
  commentId?: number;
  focusCommentInput?: boolean;
}

declare module '@/foundation/navigation/routes' {
  interface Routes {
    Community: ParamsToCome;
    BoardRules: ParamsToCome;
    RequestBoard: ParamsToCome;
    CreatePost: ParamsToCome;
    ChooseTag: ParamsToCome;
    PostDetail: PostDetailParams;
    Replies: ParamsToCome;
    BoardPostLikes: ParamsToCome;
    UploadImage: ParamsToCome;

    Discussions: ParamsToCome;
    Discussion: DiscussionParams;
    DiscussionLikes: ParamsToCome;
    DiscussionSeenBy: ParamsToCome;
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
