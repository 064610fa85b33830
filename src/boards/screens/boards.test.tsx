// @vitest-environment happy-dom

import { leaveGroup } from '@server/api/members/membership-changes';
import { testServer } from '@server/testing/server';
import { EASTSIDE, KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import { act, cleanup, fireEvent, screen } from '@testing-library/react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { SignOutRequest } from '@/auth/actions';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { EBoardPrivacy, EEventType } from '@/foundation/enums';
import { push } from '@/foundation/navigation/service';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchSelectGroup } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import { sayAloud } from '@/platform/say-aloud';
import {
  back,
  field,
  open,
  openAppAs,
  press,
  pressTwice,
  resetTestData,
  sees,
  seesNo,
  show,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { getBoardPostsAction, getBoardsAction, getMoreBoardPostsAction, getPostCommentsAction } from '../actions';
import { commentsOf } from '../selectors';
import { BoardService } from '../service';
import { CommunityList } from '../shared/CommunityList';

// Vitest lifts this call above the imports, so the app's own modules get the mocked function too.
// That is what lets a test below check what was announced.
vi.mock('@/platform/say-aloud');

const FAILED = /request cannot be completed/;
const NOT_SENT = /comment could not be sent/;
const COMMENT = 'Add a comment';
const MESSAGE = 'What do you want to talk about';
/**
 * Fits comments on posts and on discussions alike. The closing $ keeps out addresses that go on
 * after /comments, so calls concerning a single comment don't count as a new one.
 */
const NEW_COMMENT = /^POST .*\/comments$/;
/**
 * The ids of the post "Two places left for Sunday". They have the form of the PostDetail params,
 * and with a commentId added they open Replies.
 */
const SUNDAY = { boardId: 401, postId: 501 };

/**
 * Climbs from a text to the comment or post that holds it, so that a press can be limited to that
 * row when several rows have a button of the same name. The text must stand inside such a row,
 * since the cast hides the null that closest returns otherwise.
 */
const rowOf = async (text: string) =>
  (await sees(text)).closest('[data-testid$="-comment"], [data-testid="board-post"]') as HTMLElement;

// Tests below write straight into the server's world, emptying lists and changing owners, so each
// of them has to start from fresh data.
beforeEach(resetTestData);

test('a feed draws a post once, though its list holds it twice', async () => {
  const { store } = await openAppAs('organiser');
  await open('Community', { slug: 'los-angeles' });
  // The list that the app has just read serves as the model for the answer, so the answer differs
  // from a real one in its items alone: the first post, twice.
  const list = store.getState().entities.board.allPosts['los-angeles'];
  testServer.answer('/boards/los-angeles/posts', { ...list, items: [list?.items[0], list?.items[0]] });
  // With void the callback returns undefined, so act stays synchronous and needs no await. The
  // wait for the answer happens in the sees that follows. The same form is used wherever a test
  // dispatches by itself.
  act(() => void store.dispatch(getBoardPostsAction('los-angeles')));
  await sees('Two places left for Sunday');
});

test('a board that cannot be read is not called empty, and offers another try', async () => {
  await openAppAs('player');
  // Has to be set before the board is opened, because the opening sends the request that is to
  // fail. The second try then gets the real posts.
  testServer.fail('/boards/los-angeles/posts');
  await open('Community', { slug: 'los-angeles' });
  await sees(FAILED);
  // A failed reading that was stored as an empty list would show this text.
  await seesNo('No Posts');
  await press('Try again');
  await sees('Two places left for Sunday');
});

test('a board that was out of reach comes back when it is in reach again', async () => {
  await openAppAs('player');
  await open('Community', { slug: 'los-angeles' });
  await open('MyReviews');
  // The board has been read once by now, so the refusal meets the reading that the return sets
  // off. The next return reads again and gets the posts, which shows that the refusal wasn't kept
  // for good.
  testServer.fail('/boards/los-angeles/posts', 403);
  await back();
  await sees('This is no longer available.');
  await open('MyReviews');
  await back();
  await sees('Two places left for Sunday');
});

test('a board that could not be read comes with the network', async () => {
  const { store } = await openAppAs('player');
  testServer.fail('/boards/los-angeles/posts');
  await open('Community', { slug: 'los-angeles' });
  await sees(FAILED);
  // Stands in for the network's return. Nobody presses "Try again" here, so the posts can come
  // only from the board reacting to this action.
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await sees('Two places left for Sunday');
});

test('a reply of a deleted person, and a comment without text, cost only themselves', async () => {
  catchReports();
  await openAppAs('organiser');
  const { items: threads } = await BoardService.getComments(SUNDAY.postId);
  // Takes the user from the replies alone and leaves the comments above them whole. The comment
  // must therefore still be drawn, while its reply is left out.
  const byNobody = threads.map(({ comments, ...thread }) => ({
    ...thread,
    comments: comments?.map((reply) => ({ ...reply, user: null })),
  }));
  // The pattern has no closing $, so it also fits a reading whose address ends in a query.
  testServer.answer(/^GET .*\/comments/, { items: byNobody });
  await open('PostDetail', SUNDAY);
  await sees('Could I bring a friend who has never played?');
  await seesNo('Of course. Nobody keeps score.');

  const { items } = await GroupService.getCommentsByDiscussionId(801, 10, 1);
  // Only the first comment loses its text. A later one must still show, so one bad item may not
  // bring down the list.
  testServer.answer(/^GET .*\/comments/, { items: [{ ...items[0], body: null }, ...items.slice(1)] });
  await open('Discussion', { groupInfo: { id: KICKERS }, discussionId: 801 });
  await sees('Either is fine with me.');
});

test('a next page that fails is asked for again by its button', async () => {
  const { posts } = await testServer.world();
  // Adds 30 copies of the first post, with the ids 20000 to 20029, so that the board has more than
  // one page. The slice is a copy made before the loop starts, so the pushes don't lengthen it,
  // and it spares a check for an undefined first post.
  for (const sample of posts.slice(0, 1)) for (let id = 20_000; id < 20_030; id++) posts.push({ ...sample, id });
  const { store } = await openAppAs('player');
  await open('Community', { slug: 'los-angeles' });
  // Proves that the app knows of a next page. Without this, the absence of the same label at the
  // end would say nothing.
  expect(await screen.findByLabelText('Loading more')).toBeDefined();
  testServer.fail('page=2');
  // Asks for the next page by its action, without scrolling. The failure set above fits page 2
  // alone, so the first page stays readable.
  act(() => void store.dispatch(getMoreBoardPostsAction('los-angeles')));
  await sees('More could not be loaded.');
  await press('Try again');
  await seesNo('More could not be loaded.');
  expect(screen.queryByLabelText('Loading more')).toBeNull();
  // The retry must fetch the page that failed. A 1 here would mean that the list began again, and
  // a 3 that a page was skipped.
  expect(store.getState().entities.board.allPosts['los-angeles']?.metaData?.pageNumber).toBe(2);
});

test('a community without posts can be joined, and its editor leads those without one to the communities', async () => {
  const world = await testServer.world();
  world.posts = [];
  // Boards without a group are the communities. Nobody belongs to one after this loop, so the
  // coach has none to choose from. It runs before the app opens, so that the app doesn't read the
  // old members.
  for (const board of world.boards) if (board.groupId === null) board.joinedBy = [];
  await openAppAs('coach');
  await open('CreatePost');
  await press('Choose Group or Community');
  await press('Explore nearby');
  await standsOn('Explore');
  // Explore must open on its community tab, since the user came looking for a community.
  expect(screen.getByRole('tab', { name: 'Community', selected: true })).toBeDefined();
  await open('Community', { slug: 'los-angeles' });
  await sees('No Posts');
  await press('Join community');
  // Waiting until the button is gone makes sure that the join has been taken in before "Post" is
  // pressed.
  await seesNo('Join community');
  await press('Post');
  await standsOn('CreatePost');
});

test('a member is not taken for a stranger while the communities are unknown', async () => {
  // Fits the list of boards asked for with a userId as the whole query, and not the posts of a
  // single board.
  const VISIBLE_BOARDS = /^GET .*\/boards\?userId=\d+$/;
  testServer.fail(VISIBLE_BOARDS, 503);
  await openAppAs('player');
  // The reading at the start has failed, and the next one is held here and not released. The
  // communities therefore stay unknown for the rest of the test.
  const again = testServer.hold(VISIBLE_BOARDS);
  await open('Community', { slug: 'los-angeles' });
  await sees('Two places left for Sunday');
  // The check below is for something absent, which would also pass too early. Waiting for the
  // request makes sure that the board has asked and still has no answer.
  await again.reached;
  expect(screen.queryByText('Join community')).toBeNull();
  await press('Post');
  await standsOn('CreatePost');
});

test('a failed join of a community is told; one whose answer is lost has worked', async () => {
  await openAppAs('player');
  await show(<CommunityList location={{ latitude: 34.15, longitude: -118.14 }} show />);
  testServer.fail(/^POST .*\/boards$/);
  await press('Join Burbank');
  await sees(FAILED);
  await seesNo('Joined');
  await press('Ok');
  // The server does its work but the reply gets lost, unlike the failure above. The button must
  // then turn into "Visit Burbank" instead of reporting an error.
  testServer.loseAnswer(/^POST .*\/boards$/);
  await press('Join Burbank');
  await press('Visit Burbank');
  await standsOn('Community');
});

describe('a new post', () => {
  const NEW_POST = /^POST .*\/posts$/;

  test("doesn't say that the user has no communities while they are unknown", async () => {
    const OWN_BOARDS = /^GET .*\/users\/\d+\/boards$/;
    await openAppAs('organiser');
    // Hold and failure work together on the same request: it stays under way until the release and
    // fails then. This gives the test two moments to look at, the unknown list and the failed one.
    const reading = testServer.hold(OWN_BOARDS);
    testServer.fail(OWN_BOARDS);
    await open('CreatePost');
    await press('Choose Group or Community');
    await seesNo('You have no communities');
    reading.release();
    await press('Try again');
    await sees('Los Angeles');
  });

  test('stays typed when its call fails, and is sent once however often "Post" is pressed', async () => {
    await openAppAs('organiser');
    await open('CreatePost');
    await type('Title*', 'Lost ball');
    // A single blank must not count as a message, so the button stays disabled although the title
    // is filled in.
    await type(MESSAGE, ' ');
    expect(screen.getByRole('button', { name: 'Post' }).getAttribute('aria-disabled')).toBe('true');
    await type(MESSAGE, 'White and blue');
    await press('Post');
    // A missing community doesn't disable the button. It is told after the press, and the text
    // stays.
    await sees('You need to select a community to post.');
    await press(/^ok$/i);
    await press('Choose Group or Community');
    await press('Los Angeles');
    // Set only now, because the press before it was stopped by the missing community and sent
    // nothing.
    testServer.cut(NEW_POST);
    await press('Post');
    await sees(FAILED);
    await press('Ok');
    await seesNo(FAILED);
    expect([field('Title*').value, field(MESSAGE).value]).toEqual(['Lost ball', 'White and blue']);

    pressTwice('Post');
    await standsOn('PostDetail');
    // The call that was cut is one and the double press adds one, which makes 2. If both presses
    // had sent the post, there would be 3.
    expect(testServer.calls(NEW_POST)).toHaveLength(2);
  });

  test('goes to the group that was chosen last, whatever arrives late', async () => {
    const { store } = await openAppAs('organiser');
    const { groups } = await testServer.world();
    // The order of the ids gives the order of the names: first the Kickers, then Eastside.
    const [kickers, eastside] = [KICKERS, EASTSIDE].map((wanted) => groups.find(({ id }) => id === wanted));
    await open('CreatePost', { toCommunity: 'los-angeles' });
    await press('Los Angeles');
    // The press is limited to the dialog, where the groups to choose from are listed.
    await press(`${kickers?.name}`, await screen.findByRole('dialog'));
    await seesNo('Communities');
    // The details of the second group are held back until the end of the test. The post has to go
    // to its board without waiting for them.
    testServer.hold(new RegExp(`/groups/${EASTSIDE}$`));
    await press(`${kickers?.name}`);
    await press(`${eastside?.name}`);
    // Reads the boards again after the choice. The editor was opened for Los Angeles, and this
    // late answer must not set the target back to it.
    act(() => void store.dispatch(getBoardsAction()));
    await type('Title*', 'Photos');
    await type(MESSAGE, 'On Saturday');
    await press('Post');
    expect(await standsOn('PostDetail')).toMatchObject({ boardId: eastside?.boardId });
    expect(testServer.calls(`/boards/${eastside?.slug}/posts`)).toHaveLength(1);
    // Lets the held request finish, so that it isn't left hanging when the test ends.
    testServer.releaseAll();
  });

  test('is thrown away only after a question', async () => {
    await openAppAs('organiser');
    // Nothing is typed here. The attached event alone makes this a draft worth asking about.
    await open('CreatePost', { event: { id: 1, title: 'Final' } });
    await press('Close');
    await sees('Discard this draft?');
    await press('Discard');
    await standsOn('HomeScreen');
  });

  test("is refused to a member where only the group's admins post", async () => {
    // Changed before the app opens, so that the app's first reading of the groups already has the
    // new privacy.
    for (const group of (await testServer.world()).groups) group.boardPrivacy = EBoardPrivacy.Private;
    const { store } = await openAppAs('player');
    // Discussions is opened without params, so the selected group decides whose board it shows.
    act(() => void store.dispatch(dispatchSelectGroup(KICKERS)));
    await open('Discussions');
    await sees('Who has the white pinnies?');
    await press('Post');
    await sees('You do not have permission to create a post in this group.');
  });
});

test("a group's board is still its own after a link has shown another group's schedule above it", async () => {
  const { store } = await openAppAs('organiser');
  act(() => void store.dispatch(dispatchSelectGroup(KICKERS)));
  // Lets what the selection has set off come to an end before the screen opens, so that no late
  // answer mixes with the steps that follow.
  await allHeard();
  await open('Discussions');
  await sees('Who has the white pinnies?');
  await open('GroupSchedule', { info: { id: EASTSIDE } });
  await back();
  await sees('Who has the white pinnies?');
  await press('Post');
  // Seeing the right posts isn't enough. The editor must also be handed the Kickers, since a post
  // would otherwise land in the group of the schedule.
  expect(await standsOn('CreatePost')).toMatchObject({ toGroup: { id: KICKERS } });
});

test('groups that could not be read do not show as an empty list, in the tag chooser or the target sheet', async () => {
  // The ending fits the list of groups with or without a query, but not an address that goes on
  // after /groups/. The failure has no limit because two screens read the list; a single failure
  // would be used up by the first. It lasts until clear is called.
  testServer.fail(/^GET .*\/users\/\d+\/groups(\?|$)/, 500, '', Number.POSITIVE_INFINITY);
  await openAppAs('organiser');
  await open('ChooseTag', { chooseTags: () => undefined });
  await sees(FAILED);
  await back();
  await open('CreatePost');
  await press('Choose Group or Community');
  await seesNo('You have no groups');
  testServer.clear();
  await press('Try again');
  await sees('Silver Lake Sunday Kickers');
});

test('the tag chooser reads on past pages without a public event', async () => {
  await openAppAs('organiser');
  // The page is empty but says that more follow. A chooser that stops at an empty page would
  // wrongly report that there are no events.
  const metaData = { pageNumber: 0, totalItemCount: 99, hasNextPage: true };
  testServer.answer(/users\/\d+\/events/, { items: [], metaData });
  await open('ChooseTag', { chooseTags: () => undefined });
  await press('Public Events');
  await seesNo('You have no upcoming public events');
  expect(screen.getAllByRole('checkbox')).not.toEqual([]);
});

describe("a post's page", () => {
  test('opens under a wrong board id, and offers another try when the post cannot be read', async () => {
    await openAppAs('player');
    testServer.fail(/posts\/501$/);
    // The post belongs to board 401, so the page has to find it by the post's id.
    await open('PostDetail', { boardId: 999, postId: 501 });
    await press('Try again');
    await press('Like', await rowOf('Two places left for Sunday'));
    // The post starts with 6 likes, as the next test shows, and this one makes 7. The page under
    // the wrong board id therefore works in full.
    await sees('7 Likes ·');
  });

  test('shows what others have done since the last visit, at its opening and on return', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await sees('6 Likes ·');
    const visitAgain = async () => {
      await back();
      await open('PostDetail', SUNDAY);
    };
    const post = (await testServer.world()).posts.find(({ id }) => id === SUNDAY.postId);
    // Takes a like away on the server without the app's knowledge. The count falls from 6 to 5
    // when the page is opened anew, and to 4 when the user comes back to it from Settings, so both
    // ways must read again.
    post?.likedBy.pop();
    await visitAgain();
    await sees('5 Likes ·');
    await open('Settings');
    post?.likedBy.pop();
    await back();
    await sees('4 Likes ·');
  });

  test('a comment shows at once, and stays when the comments cannot be read again', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await type(COMMENT, 'Me too');
    const sending = testServer.hold(NEW_COMMENT);
    // Set after the page has been read, so it meets the reading that follows the sending. The
    // comment is then known to the app only from its own sending.
    testServer.fail(/^GET .*\/comments/);
    await press('Post');
    await sending.reached;
    await sees('Sending ...');
    await sees('Me too');
    sending.release();
    await sees('The comments could not be loaded.');
    await seesNo('Sending ...');
    // The comment must outlast the failed reading. Were the list replaced by the failure, it would
    // vanish although the server has it.
    await sees('Me too');
    await press('Try again');
    await press('Like', await rowOf('Me too'));
  });

  test('a reply on its way shows on the page behind it too, also after leaving that', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf('Could I bring a friend who has never played?'));
    await type(COMMENT, 'Bring two');
    const sending = testServer.hold(NEW_COMMENT);
    await press('Post');
    // Replying has opened a page of its own above the post. Going back once shows the post's page,
    // and going back again leaves that too, while the reply is still held.
    await back();
    await sees('Bring two');
    await sees('Sending ...');
    await back();
    await open('PostDetail', SUNDAY);
    await sees('Bring two');
    sending.release();
    await seesNo('Sending ...');
    // Once sent, the reply must be an ordinary row with its buttons, and no longer a placeholder.
    await press('Like', await rowOf('Bring two'));
  });

  test('a comment goes out once; one that fails comes back once the next one is sent', async () => {
    // The mock keeps its calls from earlier tests in this file, where comments were sent too.
    // Without clearing, the counts below would include them.
    vi.mocked(sayAloud).mockClear();
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await type(COMMENT, 'Me too');
    const sending = testServer.hold(NEW_COMMENT);
    testServer.fail(NEW_COMMENT);
    pressTwice('Post');
    await sending.reached;
    // The field empties while the comment is still on its way, so that the next one can be typed.
    expect(field(COMMENT).value).toBe('');
    await type(COMMENT, 'At ten?');
    sending.release();
    await sees(NOT_SENT);
    await press('Ok');
    // The failed comment must not overwrite what has been typed since. "Me too" is kept aside and
    // returns to the field once "At ten?" has gone out and left it empty.
    expect(field(COMMENT).value).toBe('At ten?');
    expect(testServer.calls(NEW_COMMENT)).toHaveLength(1);
    // A failed comment must not be announced as sent. Only the later success may be, and exactly
    // once.
    expect(sayAloud).not.toHaveBeenCalled();
    await press('Post');
    await sees('At ten?');
    expect(field(COMMENT).value).toBe('Me too');
    expect(sayAloud).toHaveBeenCalledExactlyOnceWith('Your comment was sent.');
  });

  test('a double press of "Post" leaves out a half-typed reply to somebody else, which waits until they are answered again', async () => {
    const { postComments } = await testServer.world();
    // Makes a second reply in the same thread, so that there are two people to answer. The filter
    // returns a new array, so pushing to the original doesn't feed the loop.
    for (const reply of postComments.filter(({ id }) => id === 5012))
      postComments.push({ ...reply, id: 5013, message: 'Bring water.' });
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf('Of course. Nobody keeps score.'));
    await type(COMMENT, 'I thi');
    await back();
    await press('Reply', await rowOf('Bring water.'));
    await type(COMMENT, 'Will do');
    pressTwice('Post');
    await sees('Will do');
    expect(testServer.calls(NEW_COMMENT)).toHaveLength(1);
    expect(field(COMMENT).value).toBe('');

    await press('Reply', await rowOf('Of course. Nobody keeps score.'));
    expect(field(COMMENT).value).toBe('I thi');
  });

  test('a comment that fails and is sent again stands on neither of two pages of its post', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    // Puts a second page of the same post above the first, so that both have a field for the same
    // comment.
    await act(async () => push('PostDetail', SUNDAY));
    await type(COMMENT, 'Me too');
    testServer.fail(NEW_COMMENT);
    await press('Post');
    await press('Ok');
    expect(field(COMMENT).value).toBe('Me too');
    await press('Post');
    await sees('Me too');
    await back();
    // The lower page must have let go of the text as well. If it kept its own copy, the comment
    // could be sent a second time from there.
    expect(field(COMMENT).value).toBe('');
  });

  test('says that the post is gone: at its opening, and to whoever writes under it', async () => {
    const world = await testServer.world();
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await type(COMMENT, 'Me too');
    // The post disappears on the server while its page is open. The app learns of it only through
    // the answers to what the user does next.
    world.posts = world.posts.filter(({ id }) => id !== SUNDAY.postId);
    await press('Post');
    await sees('What you commented on is no longer available.');
    await press('Ok');
    expect(field(COMMENT).value).toBe('Me too');
    await press('Like', await rowOf('Two places left for Sunday'));
    await sees('This post is no longer available.');
    await press('Ok');
    // What was typed stays for its writer to copy.
    expect(field(COMMENT).value).toBe('Me too');

    await open('PostDetail', { boardId: 401, postId: 99_999 });
    await sees('This post is no longer available.');
    // Another try can't bring back a post that doesn't exist, so the button would mislead here,
    // unlike after a failed reading.
    await seesNo('Try again');

    // Nor does the copy that the app holds outlast the next reading.
    await back();
    await sees('This post is no longer available.');
    await seesNo('Two places left for Sunday');
    expect(field(COMMENT).value).toBe('Me too');
    await type(COMMENT, '');
    // The field stays on the page of a missing post as long as it holds text. Once it is emptied
    // it goes away, which shows as a throw, because field finds nothing.
    expect(() => field(COMMENT)).toThrow();
  });

  test('a like of what others have deleted says so, and takes it out of the list', async () => {
    const world = await testServer.world();
    await openAppAs('player');
    await open('Community', { slug: 'los-angeles' });
    await press('Comment', await rowOf('Two places left for Sunday'));
    // The row is looked up before the comment is deleted on the server, as the user would still
    // see it then. The like is what brings the news to the app.
    const comment = await rowOf('Count me in!');
    world.postComments = world.postComments.filter(({ message }) => message !== 'Count me in!');
    await press('Like', comment);
    await sees('This comment is no longer available.');
    await press('Ok');
    await seesNo('Count me in!');

    await back();
    world.posts = world.posts.filter(({ id }) => id !== SUNDAY.postId);
    await press('Like', await rowOf('Two places left for Sunday'));
    await sees('This post is no longer available.');
    await press('Ok');
    await seesNo('Two places left for Sunday');
  });

  // The draft is held in two places, the store and the device's storage. The first serves a return
  // within the session, the second a restart, and signing out has to clear both.
  test('a half-typed comment waits for its writer without a question, also after a restart, until the sign-out', async () => {
    const { stop } = await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await type(COMMENT, 'Me too');
    await back();
    await standsOn('HomeScreen');
    await open('PostDetail', SUNDAY);
    expect(field(COMMENT).value).toBe('Me too');

    // Unmounting and stopping the first app before opening another stands for a restart. The test
    // data isn't reset in between, so the second app finds the storage of the first.
    cleanup();
    stop();
    const { store } = await openAppAs('player');
    await open('PostDetail', SUNDAY);
    expect(field(COMMENT).value).toBe('Me too');
    act(() => void store.dispatch(SignOutRequest()));
    await allHeard();
    expect(store.getState().ui.board.unsentComments).toEqual({});
    // Searches everything in storage for the text, whatever key it is kept under.
    expect(JSON.stringify(localStorage)).not.toContain('Me too');
  });

  test('a comment whose answer is lost is shown as sent; one that cannot be looked for is never sent twice', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await type(COMMENT, 'Me too');
    // The server stores the comment but its answer doesn't arrive. The app has to look for the
    // comment itself and then treat it as sent.
    testServer.loseAnswer(NEW_COMMENT);
    await press('Post');
    await sees('Me too');
    expect(field(COMMENT).value).toBe('');

    await type(COMMENT, 'At ten?');
    testServer.loseAnswer(NEW_COMMENT);
    // Both readings that could settle the matter fail as well. The app can't tell whether the
    // comment exists, so it says so and gives the text back.
    testServer.fail(/^GET .*\/comments/, 503, '', 2);
    await press('Post');
    await sees(/could not check whether your comment was sent/);
    await press('Ok');
    expect(field(COMMENT).value).toBe('At ten?');
    await press('Post');
    await sees('At ten?');
    expect(field(COMMENT).value).toBe('');
    // "Post" was pressed three times but two calls went out, one for each comment. The third press
    // found "At ten?" on the server and didn't send it again.
    expect(testServer.calls(NEW_COMMENT)).toHaveLength(2);
  });

  test('a reply that fails after the user has left is told, and waits with its target for the next visit', async () => {
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf('Of course. Nobody keeps score.'));
    await type(COMMENT, 'I think Maya is right');
    const sending = testServer.hold(NEW_COMMENT);
    // The held request gets an answer without a comment in it, and none is stored. The user has
    // already left the thread when that comes out.
    testServer.answer(NEW_COMMENT, null);
    await press('Post');
    await back();
    sending.release();
    await sees(NOT_SENT);
    await press('Ok');

    // This opens the thread from its first comment, not from the reply that was being answered.
    // The draft must bring its own target along.
    await press('Reply', await rowOf('Could I bring a friend who has never played?'));
    await press('Post');
    await sees('I think Maya is right');
    // The parent is 5012, the reply first chosen, in the thread of 5011. A draft that had lost its
    // target would not point to 5012.
    expect((await testServer.world()).postComments.at(-1)).toMatchObject({ threadId: 5011, parentId: 5012 });
  });

  test('a thread that others have deleted says so, and keeps what is typed', async () => {
    const { store } = await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf('Could I bring a friend who has never played?'));
    await type(COMMENT, 'Bring her');
    (await testServer.world()).postComments = [];
    // The app notices the deletion through a new reading here, not through a press of the user.
    act(() => void store.dispatch(getPostCommentsAction(SUNDAY.boardId, SUNDAY.postId)));
    await sees('This comment is no longer available.');
    expect(field(COMMENT).value).toBe('Bring her');
    await type(COMMENT, '');
    expect(() => field(COMMENT)).toThrow();
  });

  // Each row gives a name, the comment to answer, the id to delete and a text that must be on the
  // page afterwards. When the whole thread goes, that is a message. When just the reply goes, it
  // is the comment above it.
  test.each([
    [
      'the comment above it',
      'Could I bring a friend who has never played?',
      5011,
      'This comment is no longer available.',
    ],
    [
      'the reply that it answers',
      'Of course. Nobody keeps score.',
      5012,
      'Could I bring a friend who has never played?',
    ],
  ])('a reply is not to be tried again when others have deleted %s', async (_, answered, deletedId, leaves) => {
    const world = await testServer.world();
    await openAppAs('player');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf(answered));
    await type(COMMENT, 'So do I');
    // Deleting a comment takes its replies along. With 5011 this removes the comment and the reply
    // 5012, whose threadId is 5011; with 5012 it removes the reply alone.
    const isDeleted = ({ id, threadId }: { id: number; threadId: number | null }) => [id, threadId].includes(deletedId);
    world.postComments = world.postComments.filter((comment) => !isDeleted(comment));
    await press('Post');
    await sees('What you commented on is no longer available.');
    await press('Ok');
    await sees(leaves);
    await seesNo(answered);
    expect(field(COMMENT).value).toBe('So do I');
  });

  describe('with more comments than one page', () => {
    /** The player wrote the first, and somebody else the others. */
    async function writeComments(first: number, last: number) {
      // The minute is the id plus 10, so that low ids also give two digits: comment 1 is from
      // 10:11 and comment 28 from 10:38. Higher ids are therefore newer.
      const { postComments } = await testServer.world();
      for (let id = first; id <= last; id++)
        postComments.push({
          id,
          postId: SUNDAY.postId,
          userId: id === 1 ? PLAYER : ORGANISER,
          message: `Word ${id}`,
          onCreated: `2026-01-01T10:${id + 10}:00`,
          tags: [],
          likedBy: [],
          threadId: null,
          parentId: null,
        });
    }

    // Runs after the reset at the top of the file, so it empties fresh data and then writes the
    // comments 1 to 28.
    beforeEach(async () => {
      (await testServer.world()).postComments = [];
      await writeComments(1, 28);
    });

    test('shows the older ones on request', async () => {
      const { store } = await openAppAs('player');
      // The page draws only the first rows.
      const loaded = () => commentsOf(SUNDAY.postId)(store.getState())?.map(({ id }) => id);
      // The numbers 28 down to 1. The first page holds 20 of them, 28 to 9, and the second the
      // remaining 8 to 1.
      const newestFirst = Array.from({ length: 28 }, (_, index) => 28 - index);
      await open('PostDetail', SUNDAY);
      await sees('28 Comments');
      expect(loaded()).toEqual(newestFirst.slice(0, 20));
      testServer.fail('page=2');
      await press('View more comments...');
      await sees('More could not be loaded.');
      await press('Try again');
      await seesNo('View more comments...');
      expect(loaded()).toEqual(newestFirst);
      // The count is the total and not the number loaded, so it reads 28 both before and after the
      // second page.
      await sees('28 Comments');
    });

    test("the writer of an old one can delete it, also when the first try's answer is lost", async () => {
      await openAppAs('player');
      await open('PostDetail', SUNDAY);
      // Comment 1 is the oldest and lies on the second page, which hasn't been loaded. The thread
      // has to be found by its id.
      await open('Replies', { ...SUNDAY, commentId: 1 });
      await press('Comment menu', await rowOf('Word 1'));
      await press('Delete Comment');
      // The comment is gone on the server although the app gets no answer. The count of 27 shows
      // that this is taken as a deletion and not as a failure.
      testServer.loseAnswer(/^DELETE /);
      await press('Delete');
      await standsOn('PostDetail');
      await sees('27 Comments');
    });

    test('an open thread stays with what is typed, however many comments push it down, and shows its new reply', async () => {
      const { store } = await openAppAs('player');
      await open('PostDetail', SUNDAY);
      await open('Replies', { ...SUNDAY, commentId: 9 });
      await type(COMMENT, 'So do I');
      // With 49 comments the pages run from 49 to 30 and from 29 to 10, so comment 9 moves from
      // the end of the first page to the third.
      await writeComments(29, 49);
      const reading = testServer.hold('page=2');
      act(() => void store.dispatch(getPostCommentsAction(SUNDAY.boardId, SUNDAY.postId)));
      // At this moment the new first page may be in, but not the second. The thread must stay open
      // although comment 9 isn't on what has arrived.
      await reading.reached;
      await rowOf('Word 9');
      reading.release();
      await allHeard();
      expect(field(COMMENT).value).toBe('So do I');

      // Pushes the thread down further just before the reply loses its answer. The reply has to be
      // found all the same, and without a second call.
      await writeComments(50, 70);
      testServer.loseAnswer(NEW_COMMENT);
      await press('Post');
      await sees('So do I');
      expect(field(COMMENT).value).toBe('');
      expect(testServer.calls(NEW_COMMENT)).toHaveLength(1);
    });
  });

  test('Backspace before the text drops the name; a failed deletion of the thread is told', async () => {
    const { postComments } = await testServer.world();
    // Makes the organiser the writer of all comments, so that the thread can be deleted from its
    // own menu.
    for (const comment of postComments) comment.userId = ORGANISER;
    await openAppAs('organiser');
    await open('PostDetail', SUNDAY);
    await press('Reply', await rowOf('Of course. Nobody keeps score.'));
    await sees('Maya');
    // The field is still empty, so the key has no text to remove and takes away the name of the
    // person answered.
    fireEvent.keyDown(field(COMMENT), { key: 'Backspace' });
    await seesNo('Maya');

    testServer.fail(/^DELETE /);
    await press('Comment menu', await rowOf('Could I bring a friend who has never played?'));
    await press('Delete Comment');
    await press('Delete');
    // The thread's page closes although the deletion fails, so the failure has to be told on the
    // page behind it.
    await standsOn('PostDetail');
    await sees(FAILED);
  });
});

describe('a discussion', () => {
  const RESEEDING = { groupInfo: { id: KICKERS }, discussionId: 801 };

  test('shows its older comments page by page, and skips none after a deletion', async () => {
    const world = await testServer.world();
    world.discussionComments = Array.from({ length: 23 }, (_, index) => ({
      id: index + 1,
      discussionId: 801,
      authorId: PLAYER,
      body: `Word ${index + 1}`,
      onCreated: `2026-01-01T10:${index + 10}:00`,
      likedBy: [],
    }));
    // Reads the numbers in the order on the screen: "Word 23" without its first five characters
    // gives 23.
    const shown = () => screen.getAllByText(/^Word /).map(({ textContent }) => Number(textContent?.slice(5)));
    await openAppAs('organiser');
    await open('Discussion', RESEEDING);
    await press('Comment menu', await rowOf('Word 23'));
    await press('Delete');
    await sees('Delete comment');
    await press('Delete');
    await sees('22 Comments');
    // The first page held ten comments, 14 to 23. Without 23 nine are left, and the page isn't
    // filled up.
    expect(shown()).toEqual([14, 15, 16, 17, 18, 19, 20, 21, 22]);
    testServer.fail(/^GET .*\/comments/);
    await press('View more comments...');
    await press('Try again');
    // The deletion has moved 13 onto the server's first page. Asking straight for the second page
    // would give 12 to 3 and skip it.
    await sees('Word 13');
    // With 22 comments the server's second page ends at 3 and its third at 1, so two more presses
    // reach the end.
    for (const oldest of [3, 1]) {
      await press('View more comments...');
      await sees(`Word ${oldest}`);
    }
    await seesNo('View more comments...');
    expect(shown()).toEqual(Array.from({ length: 22 }, (_, index) => index + 1));
  });

  test('does not take a member for a stranger when the membership cannot be read', async () => {
    await openAppAs('player');
    testServer.fail(/\/users\/\d+\/groups\/\d+\/members$/);
    await open('Discussion', RESEEDING);
    await press('Try again');
    await sees(/closed for reseeding/);
    // The field is there for members, so finding it shows that the player is known as one after
    // the second try.
    expect(field(COMMENT).value).toBe('');
  });

  test('leads a stranger to the group, and lets the new member write', async () => {
    await openAppAs('coach');
    await open('Discussion', RESEEDING);
    await press('Comment');
    await press('Join this group');
    await standsOn('GroupPage');
    await press('Join this group');
    await press('Ok');
    await sees('View this group');
    await back();
    // Typing needs the field, which the stranger didn't have. It has to appear on return, without
    // the discussion being opened anew.
    await type(COMMENT, 'Elysian');
  });

  test('takes back a failed like and a failed comment, but not a comment that has arrived', async () => {
    await openAppAs('player');
    await open('Discussion', RESEEDING);
    const liking = testServer.hold('/favorites');
    testServer.fail('/favorites');
    await press('Like');
    // The like counts at once, from 3 to 4, while its request is held. The failure after the
    // release must bring it back to 3.
    await sees('4 Likes');
    liking.release();
    await sees(FAILED);
    await press('Ok');
    await sees('3 Likes');

    await type(COMMENT, 'Elysian');
    testServer.fail(NEW_COMMENT);
    await press('Reply');
    await sees(NOT_SENT);
    await press('Ok');
    await sees('3 Comments');
    expect(field(COMMENT).value).toBe('Elysian');
    // The comment arrives this time, but the reading after it fails. The count must stay at 4,
    // unlike after the failed sending, where it went back to 3.
    testServer.fail(/^GET .*\/comments/);
    pressTwice('Reply');
    await sees('Elysian');
    await sees('4 Comments');
    await press('Try again');
    await sees('4 Comments');
    expect(field(COMMENT).value).toBe('');
    // One call failed and one came from the double press. A third would mean that the double press
    // had sent the comment twice.
    expect(testServer.calls(NEW_COMMENT)).toHaveLength(2);
  });

  test('looks whether a comment was stored or deleted, when the answer has no body', async () => {
    const world = await testServer.world();
    const [sample] = world.discussionComments;
    if (!sample) throw new Error('Nobody has commented.');
    await openAppAs('organiser');
    await open('Discussion', RESEEDING);
    await type(COMMENT, 'Elysian');
    // Two sendings get an answer without a body, and neither stores anything. The app must look
    // for the comment: the first time it finds none and reports that.
    testServer.answer(NEW_COMMENT, null, 2);
    await press('Reply');
    await sees(NOT_SENT);
    await press('Ok');
    expect(field(COMMENT).value).toBe('Elysian');
    // Puts the comment on the server by hand, as if the second sending had stored it. The answer
    // is again empty, so only looking can tell the app that it worked.
    world.discussionComments.push({ ...sample, id: 9999, authorId: ORGANISER, body: 'Elysian' });
    await press('Reply');
    await sees('4 Comments');
    expect(field(COMMENT).value).toBe('');

    // The same check for deletions. The first time the comment is still there, so it counts as
    // failed; before the second time pop removes it, and the count falls from 4 to 3.
    testServer.answer(/^DELETE .*\/comments/, null, 2);
    const remove = async () => {
      await press('Comment menu', await rowOf('Elysian'));
      await press('Delete');
      // The first press chooses the entry in the menu, the second answers the question that
      // follows.
      await press('Delete');
    };
    await remove();
    await sees(FAILED);
    await press('Ok');
    await sees('4 Comments');
    world.discussionComments.pop();
    await remove();
    await sees('3 Comments');
  });

  test('keeps a like and a deletion that come while it is read again', async () => {
    await openAppAs('organiser');
    await open('Discussion', RESEEDING);
    // Coming back from Settings reads the discussion and its comments again, and both answers are
    // held. The like and the deletion then happen in between, and the late answers must not bring
    // back 3 likes or the third comment.
    const reads = [/^GET .*\/discussions\/801/, /^GET .*\/comments/].map((match) => testServer.holdAnswer(match));
    await open('Settings');
    await back();
    await Promise.all(reads.map(({ reached }) => reached));
    await press('Like');
    await press('Comment menu', await rowOf('Either is fine with me.'));
    await press('Delete');
    await press('Delete');
    await sees('2 Comments');
    for (const read of reads) read.release();
    await allHeard();
    await sees('4 Likes');
    await sees('2 Comments');
    await seesNo('Either is fine with me.');
  });

  test('is pinned and deleted by an admin', async () => {
    await openAppAs('organiser');
    await open('Discussion', RESEEDING);
    await press('Discussion menu');
    await press('Pin this discussion');
    // Waits until the menu has closed, since it is opened again below for the deletion.
    await seesNo('Pin this discussion');
    const world = await testServer.world();
    expect(world.groups.find(({ id }) => id === KICKERS)?.discussionPinId).toBe(801);
    await press('Discussion menu');
    await press('Delete');
    await sees('Delete discussion?');
    // The discussion is deleted on the server though the app gets no answer, and the page must
    // still close.
    testServer.loseAnswer(/^DELETE .*\/discussions\/801/);
    await press('Delete');
    await standsOn('HomeScreen');
    expect(world.discussions.map(({ id }) => id)).not.toContain(801);
  });

  test('lets go of what somebody else has deleted', async () => {
    const world = await testServer.world();
    await openAppAs('organiser');
    await open('Discussion', RESEEDING);
    await press('Comment menu', await rowOf('Either is fine with me.'));
    // Gone on the server after the menu was opened, so the app asks to delete something that no
    // longer exists. The result is what the user wanted, and the row goes.
    world.discussionComments = world.discussionComments.filter(({ body }) => body !== 'Either is fine with me.');
    await press('Delete');
    await press('Delete');
    await seesNo('Either is fine with me.');

    await type(COMMENT, 'Elysian');
    world.discussions = [];
    await open('Settings');
    await back();
    await sees('This discussion is no longer available.');
    // The text outlasts the discussion, so that its writer can still copy it.
    expect(field(COMMENT).value).toBe('Elysian');
  });
});

// The second column opens the screen. The event's id is known only once the test runs, so it is
// passed in; the discussion ignores it.
test.each([
  ['discussion', () => open('Discussion', { groupInfo: { id: KICKERS }, discussionId: 801 })],
  ['private event', (eventId: number) => open('EventComment', { eventId })],
])('who was removed from the group can still copy what was typed below its %s', async (_what, enter) => {
  const world = await testServer.world();
  const event = world.events.find(({ groupId }) => groupId === KICKERS);
  // The event is made private before the app opens, so that commenting on it depends on belonging
  // to the group.
  if (event) event.eventType = EEventType.PrivateEvent;
  await openAppAs('player');
  await enter(event?.id ?? 0);
  await type(COMMENT, 'Elysian');
  // Done on the server alone and after the text is typed. The app still takes the player for a
  // member and lets the press through to be refused.
  leaveGroup(world, KICKERS, memberIdOf(KICKERS, PLAYER));
  // The second round shows that neither the first refusal nor what it sets off has emptied the
  // field or taken it away.
  for (const _try of [1, 2]) {
    await press('Reply');
    await sees("You don't have authority to do this.");
    await press('Ok');
    await act(() => allHeard());
    expect(field(COMMENT).value).toBe('Elysian');
  }
});
