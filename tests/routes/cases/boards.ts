/*
 * Opens the community, post and discussion routes on sample data. Some screens take their ids from
 * `params`, others read the store, which `before` fills first. Where there is an `after`, it works
 * on the open screen, which is then checked once more.
 */
import { KICKERS } from '@server/world/groups';
import { getPostCommentsAction } from '@/boards/actions';
import { dispatchSelectGroup } from '@/groups/actions';
import type { RouteCases } from '../route-case';
import { chooseTab, press, sees, type } from '../steps';

/**
 * The same post serves its detail page, its replies and its likes.
 */
const SUNDAY = { boardId: 401, postId: 501 };

export const cases: RouteCases = {
  Community: { params: { slug: 'burbank' }, shows: ['Flat soles, please', 'Join community'] },
  Discussions: {
    // This route gets no params, so the group has to be selected in the store.
    before: ({ dispatch }) => dispatch(dispatchSelectGroup(KICKERS)),
    shows: 'Who has the white pinnies?',
  },
  BoardRules: { shows: 'I agree to the board rules' },
  RequestBoard: { shows: 'City or Area Name' },
  UploadImage: { shows: 'Upload Photo' },
  CreatePost: {
    params: { event: { id: 1, title: 'Final' } },
    shows: 'Remove Final',
    after: async () => {
      await press('Choose Group or Community');
      await sees('Silver Lake Sunday Kickers');
    },
  },
  ChooseTag: {
    params: { chooseTags: () => undefined },
    shows: 'Silver Lake Sunday Kickers',
    after: async () => {
      await chooseTab('Public Events');
      await sees('Sunday 7-a-side');
    },
  },
  PostDetail: {
    params: SUNDAY,
    shows: ['Two places left for Sunday', 'Count me in!'],
    // Nothing sends the comment: the screen is checked with the text still in the field.
    after: () => type('Add a comment', 'Me too'),
  },
  Replies: {
    // In the browser, `dispatch` resolves only when the requests have been answered, so `params`
    // finds the comments of post 501 in the store.
    before: ({ dispatch }) => dispatch(getPostCommentsAction(401, 501)),
    params: ({ state }) => {
      // The thread is the post's first comment, and its first reply is the one being answered.
      const thread = state().entities.board.comments[501]?.items[0];
      return { ...SUNDAY, commentId: thread?.id ?? 0, replyingTo: thread?.comments?.[0] };
    },
    shows: ['Nobody keeps score.', 'Stop replying to Maya'],
  },
  BoardPostLikes: { params: SUNDAY, shows: 'Dana Whitfield' },
  Discussion: {
    params: { groupInfo: { id: KICKERS }, discussionId: 801 },
    shows: ['closed for reseeding', 'Either is fine with me.'],
    after: () => press('Discussion menu'),
  },
  DiscussionLikes: { params: { discussionId: 802 }, shows: 'Dana Whitfield' },
  DiscussionSeenBy: { params: { groupId: KICKERS, discussionId: 801 }, shows: 'Maya Torres' },
};
