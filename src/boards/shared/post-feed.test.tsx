// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen, within } from '@testing-library/react';
import { Provider } from 'react-redux';
import { legacy_createStore, type UnknownAction } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { navigate, push } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { rootReducer } from '@/shell/store';
import * as does from '../actions';
import type { BoardPostInfo } from '../records';
import { BoardHomePresenter } from './BoardHomePresenter';
import { BoardPost } from './BoardPost';
import { usePostFeed } from './use-post-feed';

// With `spy: true` the real code still runs while its calls are recorded, so cards are drawn and
// can be counted.
vi.mock('@/foundation/navigation/service', { spy: true });
vi.mock('./BoardPost', { spy: true });
// Without this, the cards of one test would still be found by the next.
afterEach(cleanup);

const KEY = 'pasadena';
/**
 * As post 1 is written by user 1, it is the user's own post and the others are not.
 */
const ME = 1;

/** Written by the user with the same id. */
const postOf = (id: number): BoardPostInfo => ({
  id,
  boardId: 9,
  board: { id: 9, title: 'Pasadena' },
  user: { id, firstName: 'User', lastName: String(id) },
  subject: `Subject ${id}`,
  message: 'Who plays on Sunday?',
  tags: [],
  onCreated: '2026-01-05T10:00:00',
  likesCount: 0,
  commentsCount: 0,
  viewsCount: 0,
  isLiked: false,
  seen: false,
});

type Wiring = ReturnType<typeof usePostFeed>;

/** Leaves the list's handlers in `wiring`: without a layout the list never calls those about scrolling. */
function Feed({ wiring }: { wiring: Wiring }) {
  // `Object.assign` writes into the test's own object and returns it, so `wiring` holds the
  // handlers of the latest render.
  return <BoardHomePresenter {...Object.assign(wiring, usePostFeed(KEY))} onRefresh={() => undefined} />;
}

/** The list over the app's state. No flows run; `sent` is what they would have heard. */
function showFeed(count: number, hasNextPage = false) {
  // An action the reducers don't know yields their initial state, to which the profile is added
  // below.
  const start = rootReducer(undefined, { type: 'START' });
  const sent: UnknownAction[] = [];
  const store = legacy_createStore(
    (state: typeof start | undefined, next: UnknownAction) => {
      sent.push(next);
      return rootReducer(state, next);
    },
    { ...start, user: { ...start.user, profile: { id: ME } } } as typeof start,
  );
  const posts = Array.from({ length: count }, (_, index) => postOf(index + 1));
  const metaData = { pageNumber: 1, pageCount: 2, totalItemCount: count, hasNextPage, isLastPage: !hasNextPage };
  // The posts are put in before the first render, as if the first page had just arrived.
  store.dispatch({ ...action(does.GET_BOARD_POSTS_SUCCESS, { boardId: KEY, posts, metaData }) });

  const wiring = {} as Wiring;
  render(
    <Provider store={store}>
      <Feed wiring={wiring} />
    </Provider>,
  );
  // Emptied in place, because the reducer above and the caller share this array. Actions from the
  // setup and the mounting are thereby left out of what a test sees.
  sent.length = 0;
  return { store, sent, wiring };
}

/**
 * Looks inside one card, counted from 0, so index 1 is post 2. A string has to match the whole
 * name: "Comment" doesn't find "0 Comments".
 */
const pressOnCard = (index: number, name: string | RegExp) =>
  fireEvent.click(within(screen.getAllByTestId('board-post')[index] as HTMLElement).getByRole('button', { name }));

test('a long feed draws its first cards only, and a like draws one of them again', () => {
  const { sent } = showFeed(5000);
  expect(screen.getAllByTestId('board-post').length).toBeLessThan(10);
  // Forgets the first drawing, so that the calls below are those caused by the like.
  vi.mocked(BoardPost).mockClear();
  pressOnCard(1, 'Like');
  // The count goes from 0 to 1 with no flow running, so the reducer alone does it. A second entry
  // here would mean that `memo` no longer holds back the other cards.
  expect(vi.mocked(BoardPost).mock.calls.map(([{ subject, likeCount }]) => [subject, likeCount])).toEqual([
    ['Subject 2', 1],
  ]);
  pressOnCard(1, 'Liked');
  expect(sent).toEqual([does.likePostAction(KEY, 2, true), does.likePostAction(KEY, 2, false)]);
});

// The patterns are for buttons whose name contains more than the given words, such as the
// author's, which also has the age.
test.each([
  [/User 1/, 'ViewPlayerInfo', { userId: 1 }],
  [/Subject 1/, 'PostDetail', { boardId: 9, postId: 1, focusCommentInput: false }],
  ['0 Comments', 'PostDetail', { boardId: 9, postId: 1, focusCommentInput: false }],
  ['Comment', 'PostDetail', { boardId: 9, postId: 1, focusCommentInput: true }],
  ['0 Likes ·', 'BoardPostLikes', { boardId: 9, postId: 1 }],
])('a press on %s opens %s', (name, ...opened) => {
  const open = vi.fn();
  // Both ways of opening a page feed one mock, so the test doesn't depend on which of them a
  // handler uses.
  for (const way of [navigate, push]) vi.mocked(way).mockImplementation(open);
  showFeed(1);
  pressOnCard(0, name);
  expect(open.mock.calls).toEqual([opened]);
});

test("one's own post is deleted after a question; another's can only be flagged", () => {
  const { sent } = showFeed(2);
  pressOnCard(0, 'Post menu');
  fireEvent.click(screen.getByText('Delete Post'));
  // The array must match in length too, so at this point the question is the one thing sent, and
  // no deletion.
  expect(sent).toMatchObject([{ modalStatus: { headerText: 'Delete this post?' } }]);
  // Confirms as the dialog's button would. It dispatches to a store that the mounted feed listens
  // to, hence `act`.
  act(() => void (sent[0] as unknown as { modalStatus: { onPress(): unknown } }).modalStatus.onPress());
  expect(sent).toContainEqual(does.confirmDeleteBoardPostAction(KEY, 1));

  // The second feed is drawn within the same test, so the first has to be removed by hand, or
  // index 1 would still be a card of the old feed.
  cleanup();
  showFeed(2);
  pressOnCard(1, 'Post menu');
  expect(screen.getByText('Flag this content')).toBeTruthy();
  expect(screen.queryByText('Delete Post')).toBeNull();
});

test('a post that comes into view and leaves again is reported once', () => {
  const { store, sent, wiring } = showFeed(2);
  // Taken once and used again after the store has changed: React Native's lists don't allow this
  // handler to be replaced between renders, so the first one has to go on working.
  const { onViewableItemsChanged } = wiring;
  const report = (isViewable: boolean) =>
    onViewableItemsChanged({ changed: [{ item: postOf(2), key: '2', index: 1, isViewable }] });
  report(true);
  // Stands in for the flow that would answer the request, as no flows run here.
  act(() => void store.dispatch({ ...action(does.CREATE_POST_VIEW_SUCCESS, { boardId: KEY, postId: 2 }) }));
  report(false);
  expect(sent.filter(({ type }) => type === does.CREATE_POST_VIEW_REQUEST)).toEqual([
    does.createPostViewAction(KEY, 2),
  ]);
});

test.each([
  [true, [does.getMoreBoardPostsAction(KEY)]],
  [false, []],
])('the end of the list asks for more only while there is more (%s)', (hasNextPage, asked) => {
  const { sent, wiring } = showFeed(2, hasNextPage);
  // Called directly, since the list has no layout here and doesn't reach its end by itself.
  wiring.onEndReached();
  expect(sent).toEqual(asked);
});
