// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { PLAYER } from '@server/world/people';
import { act, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { back, open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { UserService } from '@/user/service';

// Vitest hoists this call above the imports, so the real home container is drawn here even where a
// shared setup mocks it.
vi.unmock('../HomeScreenContainer');

const FAILED = /request cannot be completed/;

/**
 * Climbs from the subject to the whole card, so that a query or press inside it cannot hit a
 * button of another post.
 */
const sundayCard = async () =>
  (await sees('Two places left for Sunday')).closest('[data-testid="board-post"]') as HTMLElement;

beforeEach(resetTestData);

test('a post has the same counts in the feed and on its page, and a deleted one leaves the feed', async () => {
  const { posts } = await testServer.world();
  await openAppAs('organiser');
  // The home screen opens on its events, so the feed must not have been asked for before its tab
  // is pressed.
  expect(testServer.calls(/users\/\d+\/posts$/)).toEqual([]);
  await press('Posts, new');
  await press('Like', await sundayCard());
  await sees('7 Likes ·');
  // This like exists only on the server, so "8 Likes" proves that the post's page reads the post
  // anew. The count goes from 7 with the user's own like to 8 with the player's, and back to 7
  // once "Liked" withdraws the user's.
  posts[0]?.likedBy.push(PLAYER);
  await press(/^Two places left for Sunday/);
  await sees('8 Likes ·');
  await press('Liked');
  await type('Add a comment', 'One place now');
  await press('Post');
  await sees('4 Comments');
  // Changes another post on the server alone. Its new subject can appear only when the feed has
  // been read again, so the counts below are checked after that reading and not on the old rows.
  Object.assign(posts[1] ?? {}, { subject: 'Changed meanwhile' });
  await back();
  await sees('Changed meanwhile');
  const card = within(await sundayCard());
  // `getByText` does not wait: it throws at once if one of the texts is absent from the card at
  // this moment.
  for (const text of ['7 Likes ·', '4 Comments', 'Like']) card.getByText(text);

  await press(/^Two places left for Sunday/);
  await press('More');
  await press('Delete Post');
  await press('Delete');
  await sees('Your post has been deleted');
  await press('Ok');
  await standsOn('HomeScreen');
  await seesNo('Two places left for Sunday');
});

test('whoever chooses "Posts" again finds what was posted meanwhile', async () => {
  const world = await testServer.world();
  await openAppAs('organiser');
  await press('Posts, new');
  await sundayCard();
  await press('Events');
  // The subject is changed in place while the events are shown, so only a new reading on return to
  // the posts can bring it to the screen.
  Object.assign(world.posts[0] ?? {}, { subject: 'Posted meanwhile' });
  await press('Posts');
  await sees('Posted meanwhile');
});

test('an empty feed keeps its recommendations while it is read again, and then shows the first post', async () => {
  const world = await testServer.world();
  // Empties the server's own array and keeps what was in it, so that the same posts can be pushed
  // back while the settings are open.
  const posts = world.posts.splice(0);
  await openAppAs('organiser');
  await press('Posts');
  await sees('Communities & groups near you');
  await open('Settings');
  world.posts.push(...posts);
  // The request is held before going back. Once `reached` resolves, the feed is in the middle of
  // its second reading, which is the moment when the recommendations must still stand. Without the
  // hold, the check could run before or after it.
  const reading = testServer.hold(/users\/\d+\/posts$/);
  await back();
  await reading.reached;
  await sees('Communities & groups near you');
  reading.release();
  await sundayCard();
});

test('a feed that is refused once keeps its posts, and says so', async () => {
  await openAppAs('organiser');
  await press('Posts, new');
  await sundayCard();
  await open('Settings');
  // Set only after the first reading has succeeded, so that there are posts to keep when the
  // second one is refused.
  testServer.fail(/users\/\d+\/posts$/, 403);
  await back();
  await sees('The posts could not be loaded.');
  await sundayCard();
});

test('the posts do not wait for the boards, and are read once', async () => {
  const boards = testServer.hold(/^GET .*\/boards(\?|$)/, 9);
  await openAppAs('organiser');
  await press('Posts, new');
  await sundayCard();
  // The boards are let go only after a post has been seen. The single call counted below shows
  // that their late arrival does not start a second reading of the posts.
  boards.release();
  await allHeard();
  expect(testServer.calls(/users\/\d+\/posts$/)).toHaveLength(1);
});

test('recommendations that could not be read are asked for again, and come with the network', async () => {
  (await testServer.world()).posts = [];
  // Both sources fail twice: on the first reading and again after "Try again", which is why the
  // notice is expected a second time. The forced refresh makes the third reading, and that one is
  // answered.
  testServer.fail('/groups/recommend', 500, '', 2);
  testServer.fail(/boards\?userId=\d+&latitude/, 500, '', 2);
  const { store } = await openAppAs('organiser');
  await press('Posts');
  await press('Try again');
  await sees('Try again');
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await sees('Communities & groups near you');
  await sees('Burbank');
});

test('an empty feed recommends once; a failed join is told, and a joined card sends no more', async () => {
  const world = await testServer.world();
  world.posts = [];
  await openAppAs('organiser');
  await press('Posts');
  await sees('Communities & groups near you');
  // Bound to POST, so that readings of boards are neither failed nor counted as joins.
  const JOIN = /^POST .*\/boards$/;
  testServer.fail(JOIN);
  await press('Join Burbank');
  await sees(FAILED);
  await press('Ok');
  await seesNo(FAILED);
  await press('Join Burbank');
  await sees('Communities & groups near you');
  await press('Joined Burbank');
  await standsOn('HomeScreen');
  // The refused join and the repeated one make two. A third would mean that the press on "Joined
  // Burbank" had sent another.
  expect(testServer.calls(JOIN)).toHaveLength(2);
  expect(testServer.calls('/groups/recommend')).toHaveLength(1);
});

test('recommendations follow what the user joins on its own page without a further call, and a move to another city', async () => {
  (await testServer.world()).posts = [];
  const { store } = await openAppAs('player');
  await press('Posts');
  await press('Burbank');
  await press('Join community');
  await back();
  await press('Eastside United');
  await press('Join this group');
  await press('Ok');
  await back();
  for (const card of ['Joined Burbank', 'Joined Eastside United']) await press(card);
  await standsOn('HomeScreen');
  // One call for groups and one for boards, both from the first reading. The two joins made on
  // other pages must show on the cards without adding to them.
  expect(testServer.calls(/recommend|boards\?userId=\d+&latitude/)).toHaveLength(2);

  const profile = await UserService.getProfile();
  // Only the coordinates of the profile's places change, which is enough to make the
  // recommendations for the old place disappear.
  const locations = profile?.locations?.map((place) => ({ ...place, latitude: 32.7, longitude: -117.2 }));
  act(() => void store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: { ...profile, locations } } })));
  await seesNo('Burbank');
});
