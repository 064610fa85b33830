/*
 * Runs the board service, and the older post service beside it, against a test server that keeps
 * real state between calls. Each test signs in as one sample user after another, and the user
 * signed in last is the one whose rights the next call is judged by. `refusal` turns a call into a
 * value, either 'done' or the status of the refusal, so that allowed and forbidden calls compare
 * alike. Where the answers alone can't show or prepare enough, a test reads or changes the
 * server's records through `testServer.world()`.
 */
import { placeOfCity } from '@server/places/gazetteer';
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import { EBoardPostTagType } from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { addressOf, getPhoto } from '@/foundation/photos/photo';
import { handlePickBoardPostImage } from '@/foundation/photos/uploads';
import { PostService } from './post-service';
import type { BoardPostDraft } from './records';
import { BoardService } from './service';

const [MAYA, LEO, DANA, MARCUS] = [1, 2, 3, 4];
/**
 * The index is the user id. Ids start at 1, so the first place is only a filler: LEO is 2 and
 * signs in as 'player'.
 */
const NAMES = ['', 'organiser', 'player', 'parent', 'coach'];
const LOS_ANGELES = 401;
/** The boards of an open group, and of one whose admins choose its members and write alone. */
const KICKERS = 301;
const ARROYO = 305;

const draft: BoardPostDraft = { subject: 'Lost a shin guard', message: 'Blue, left.', photo: null, tags: [] };
const as = (userId: number) => signInAs(NAMES[userId] ?? '');
const titles = (boards: { title: string }[]) => boards.map(({ title }) => title);

/**
 * Leaves the author signed in, so a test that goes on as somebody else has to call `as`
 * afterwards. The service may answer null instead of an id; throwing then stops the test here and
 * narrows the result to a number.
 */
async function publish(by: number, boardId: number, post = draft): Promise<number> {
  await as(by);
  const id = await BoardService.createPost(boardId, post);
  if (!id) throw new Error('The post was not stored.');
  return id;
}

// The reset comes first so that no post, like or membership of an earlier test is left. A test
// that doesn't sign anybody in runs as Marcus.
beforeEach(async () => {
  await testServer.reset();
  await as(MARCUS);
});

test('a user finds the boards around a place and joins one', async () => {
  const { latitude, longitude } = placeOfCity('Burbank');
  const around = { latitude, longitude, userId: MARCUS, distance: 15 } as const;
  expect(titles(await BoardService.getBoards(around))).toEqual(['Burbank', 'Los Angeles', 'Pasadena']);
  expect(titles(await BoardService.getBoardsByUserId(MARCUS))).toEqual(['Pasadena']);

  // Marcus has not joined this board yet. The same call succeeds at the end of the test, once he
  // has.
  expect(await refusal(BoardService.createPost(LOS_ANGELES, draft))).toBe(403);
  await BoardService.joinBoard(MARCUS, LOS_ANGELES);
  // Joining a second time is no error and adds no second entry: the list below holds Los Angeles
  // once.
  await BoardService.joinBoard(MARCUS, LOS_ANGELES);
  expect(titles(await BoardService.getBoardsByUserId(MARCUS))).toEqual(['Los Angeles', 'Pasadena']);
  const seen = await BoardService.getUserBoard(MARCUS);
  expect(titles(seen.filter(({ isJoined }) => isJoined))).toEqual(['Los Angeles', 'Pasadena']);
  expect(titles(seen)).toContain('San Diego');
  expect(await BoardService.createPost(LOS_ANGELES, draft)).toEqual(expect.any(Number));
});

test.each([
  // A member and an admin of the group, and somebody from outside.
  [KICKERS, LEO, { reads: 'done', posts: 'done' }],
  [KICKERS, DANA, { reads: 'done', posts: 403 }],
  [ARROYO, LEO, { reads: 'done', posts: 403 }],
  [ARROYO, DANA, { reads: 403, posts: 403 }],
  [LOS_ANGELES, MARCUS, { reads: 'done', posts: 403 }],
  [9999, LEO, { reads: 404, posts: 404 }],
])('the board %i is read and written as its group wants it: user %i', async (board, user, expected) => {
  await as(user);
  // Both calls are made even when the first is refused, so a failing row shows the whole outcome.
  expect({
    reads: await refusal(BoardService.getBoardPosts(board)),
    posts: await refusal(BoardService.createPost(board, draft)),
  }).toEqual(expected);
});

// Maya's rights end at her group's board: she removes Leo's post there but not the one he wrote on
// the city's board.
test('only the author and the admins of the group delete a post, and with it what was said there', async () => {
  const inGroup = await publish(LEO, KICKERS);
  const inCity = await publish(LEO, LOS_ANGELES);
  await as(MAYA);
  expect(await refusal(BoardService.deletePost(inCity))).toBe(403);
  expect(await refusal(BoardService.deletePost(inGroup))).toBe('done');
  expect(await refusal(BoardService.getComments(inGroup))).toBe(404);
  await as(LEO);
  expect(await refusal(BoardService.deletePost(inCity))).toBe('done');
});

test('a picture and tags come back as they were sent', async () => {
  const png = `data:image/png;base64,${btoa('\x89PNG picture')}`;
  // The upload gives a full address, but a draft carries only its last segment. `getPhoto` has to
  // build the same address again from what the server returns.
  const address = addressOf(await handlePickBoardPostImage({ path: png, mime: 'image/png' })) ?? '';
  const { events } = await testServer.world();
  const event = events.find(({ title }) => title === 'Finishing clinic');
  const photo = address.split('/').at(-1) ?? '';
  const tags = [
    { type: EBoardPostTagType.Event, eventId: event?.id, name: 'Finishing clinic' },
    { type: EBoardPostTagType.Group, groupId: 106, name: 'Reed Soccer Training' },
  ];
  const postId = await publish(MARCUS, 402, { ...draft, photo, tags });

  await as(LEO);
  // The slug 'pasadena' and the id 402 lead to the same board.
  const [listed] = (await BoardService.getBoardPosts('pasadena')).items;
  expect(listed).toMatchObject({
    id: postId,
    board: { id: 402, title: 'Pasadena' },
    user: { id: MARCUS, firstName: 'Marcus', photo: { name: 'man-4' } },
    tags: [{ event: { id: event?.id, title: 'Finishing clinic' } }, { group: { name: 'Reed Soccer Training' } }],
  });
  expect(getPhoto(listed?.photo)).toBe(address);
  // A post read alone has flat tags with ids and the event's start, while the list nests an event
  // or a group in each tag.
  const alone = await BoardService.getBoardPostById(postId);
  expect(alone.tags).toMatchObject([
    { eventId: event?.id, name: 'Finishing clinic', eventStart: event?.schedule.onStart },
    { groupId: 106, name: 'Reed Soccer Training' },
  ]);

  // Emptying the array in place takes the events away from the server too. The post stays
  // readable, and its tag keeps its place in the list.
  events.splice(0);
  const [later] = (await BoardService.getBoardPosts('pasadena')).items;
  expect(later?.tags[0]).toMatchObject({ event: { title: '' } });
  await as(MARCUS);
  // Each entry spoils one field of a valid draft. `tags.slice(0, 1)` is the event tag, which is
  // wrong only because the events were removed above.
  for (const wrong of [
    { photo: 'never-stored.png' },
    { photo: '../a.png' },
    { tags: tags.slice(0, 1) },
    { subject: '' },
  ])
    expect(await refusal(BoardService.createPost(402, { ...draft, ...wrong })), JSON.stringify(wrong)).toBe(400);
});

test('comments stand newest first, their replies in order, and each tells whom it answers', async () => {
  const postId = await publish(LEO, LOS_ANGELES);
  const say = (message: string, under: object = {}) =>
    BoardService.createComment(postId, { message, tags: [], ...under });
  const threads = async () => (await BoardService.getComments(postId)).items;
  await say('first');
  await as(DANA);
  await say('second');
  // Newest first, so this is Dana's 'second', not Leo's 'first'.
  const thread = (await threads())[0];
  const threadId = thread?.id;
  await say('one', { threadId });
  const parentId = (await threads())[0]?.comments?.[0]?.id;
  await as(LEO);
  await say('two', { threadId, parentId });
  // `parentId` belongs to a reply, and a reply can't head a thread of its own.
  expect(await refusal(say('lost', { threadId: parentId }))).toBe(400);

  // A reply without `parentAuthorName` is shown as its bare message, so 'one' has no prefix while
  // the answer to it reads 'Dana Whitfield: two'.
  const shown = (await threads()).map(({ message, comments = [] }) => [
    message,
    ...comments.map((reply) => [reply.parentAuthorName, reply.message].filter(Boolean).join(': ')),
  ]);
  expect(shown).toEqual([['second', 'one', 'Dana Whitfield: two'], ['first']]);
  // Replies count too: 'first', 'second', 'one' and 'two'.
  expect((await BoardService.getBoardPostById(postId)).commentsCount).toBe(4);

  const notices = (await testServer.world()).notifications.filter(({ metaData }) => metaData.postId === postId);
  // Four comments give two notices. Nobody is told of 'first', which Leo wrote under his own post,
  // nor of 'one', which Dana wrote in her own thread.
  expect(notices.map(({ userId, message }) => [userId, message])).toEqual([
    [LEO, '{Dana Whitfield} commented on your post {Lost a shin guard}.'],
    [DANA, '{Leo Park} replied to your comment on {Lost a shin guard}.'],
  ]);

  // Being the author of the post doesn't let Leo delete Dana's comment.
  expect(await refusal(BoardService.deleteComment(postId, threadId ?? 0))).toBe(403);
  await as(DANA);
  await BoardService.deleteComment(postId, threadId ?? 0);
  // The thread takes its two replies with it, so of four comments only 'first' is left.
  expect((await BoardService.getBoardPostById(postId)).commentsCount).toBe(1);
});

test('a like and a view count once, and only for the one who sends them', async () => {
  const postId = await publish(LEO, LOS_ANGELES);
  await as(DANA);
  for (const _time of ['once', 'again']) {
    await BoardService.createPostLike(DANA, postId);
    await BoardService.createPostView(DANA, postId);
  }
  // Dana is signed in, and she can't like a post in Leo's name.
  expect(await refusal(BoardService.createPostLike(LEO, postId))).toBe(403);
  const { items } = await BoardService.getBoardPostLikes(LOS_ANGELES, postId);
  expect(items).toEqual([{ id: DANA, name: 'Dana Whitfield', photo: expect.stringMatching(/^http.*\.png$/) }]);
  // The totals are the same for both readers, whereas `isLiked` and `seen` depend on who asks.
  const marks = { likesCount: 1, viewsCount: 1 };
  expect(await BoardService.getBoardPostById(postId)).toMatchObject({ ...marks, isLiked: true, seen: true });
  await as(LEO);
  expect(await BoardService.getBoardPostById(postId)).toMatchObject({ ...marks, isLiked: false, seen: false });
});

test('the feed holds the posts of the own boards, page by page', async () => {
  const { posts } = await testServer.world();
  const [sample] = posts;
  if (!sample) throw new Error('There is no post.');
  // Marcus belongs to board 402 only, so these 25 copies all enter his feed, enough to need a
  // second page.
  for (let id = 20_000; id < 20_025; id++) posts.push({ ...sample, id, boardId: 402 });
  const first = await BoardService.getPostsByUserId(MARCUS);
  const second = await BoardService.getPostsByUserId(MARCUS, 2, first.metaData.totalItemCount);
  expect([first, second].map(({ metaData }) => metaData.hasNextPage)).toEqual([true, false]);
  const all = [...first.items, ...second.items];
  // The 25 copies and one post that was there before. Distinct ids show that the pages neither
  // overlap nor leave a post out.
  expect(new Set(all.map(({ id }) => id)).size).toBe(26);
  expect(new Set(all.map(({ boardId }) => boardId))).toEqual(new Set([402]));
});

test('the older calls reach the same posts, under the same rules', async () => {
  await as(LEO);
  expect(await refusal(PostService.createPost({ ...draft, boardId: ARROYO }))).toBe(403);
  const id = Number(await PostService.createPost({ ...draft, boardId: LOS_ANGELES }));

  await as(DANA);
  expect(await PostService.getPostById({ id })).toEqual(await BoardService.getBoardPostById(id));
  expect(await PostService.getPosts({})).toHaveProperty('items.0.id', id);
  expect(await refusal(PostService.deletePost({ postId: id }))).toBe(403);

  await as(LEO);
  await PostService.deletePost({ postId: id });
  // Deleted through the older service, the post is gone for the newer one as well.
  expect(await refusal(BoardService.getBoardPostById(id))).toBe(404);
});
