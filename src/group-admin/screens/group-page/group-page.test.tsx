// @vitest-environment happy-dom
import { addEvent } from '@server/testing/add-event';
import { testServer } from '@server/testing/server';
import { removeGroup } from '@server/world/group-lifecycle';
import { ARROYO, EASTSIDE, groupById, KICKERS, RUNNERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER, PLAYER } from '@server/world/people';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { HYDRATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { EEventType, EGroupPrivacy, EMemberStatus, ERSVPStatus } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import { back, open, openAppAs, press, resetTestData, sees, seesNo, standsOn } from '@/shell/testing/open-app';

/**
 * Kept outside the hook because one case dispatches straight into the app's store.
 */
let app: Awaited<ReturnType<typeof openAppAs>>;
beforeEach(async () => {
  await resetTestData();
  app = await openAppAs('player');
  // Comes after the app has started, so that the requests of the start do not mix with those a
  // test counts.
  testServer.clear();
});

test('opened by its slug the group is read once, and only its active trainings are offered', async () => {
  await open('GroupPage', { groupSlug: 'eastside-united' });
  await sees('Small groups with Grace');
  await seesNo('Goalkeeping for beginners');
  await sees('Reviews (2)');
  await sees('QUORVEL User');
  // The pattern ends after one path segment, so it counts reads of the group itself, by slug or by
  // id, but not those of its lists, such as `/groups/<id>/reviews`.
  expect(testServer.calls(/^GET .*\/groups\/[^/]+$/)).toHaveLength(1);
});

test('a group that cannot be read leaves a way to try again, and a way back', async () => {
  // Anchored at the end, so that only the group itself fails and not its lists. The error is
  // dismissed twice below: once for the opening and once for the retry.
  testServer.fail(new RegExp(`/groups/${KICKERS}$`), 500, '', 2);
  await open('GroupPage', { groupId: KICKERS });
  await sees('Error in fetching group information. Please try again later.');
  await press('OK');
  await press('Try again');
  await press('OK');
  await press('Close');
  await standsOn('HomeScreen');
});

test('the page of a group that is gone says only that, also over an older copy', async () => {
  await open('GroupPage', { groupId: KICKERS });
  await sees('About us');
  // The page is loaded at this point, so coming back to it must replace content already on screen.
  // The second opening, by slug, covers the case where the route names the group differently.
  removeGroup(await testServer.world(), KICKERS, ORGANISER);
  await open('Settings');
  await back();
  await sees('This group is no longer available.');
  for (const text of ['About us', 'Try again', /^Error/]) await seesNo(text);
  await back();
  await open('GroupPage', { groupSlug: 'silver-lake-sunday-kickers' });
  await sees('This group is no longer available.');
  await seesNo(/^Error/);
});

test('a list that is loading or could not be read does not claim to be empty', async () => {
  // Keeps the reviews loading while the trainings fail, so one page shows both states that could
  // be mistaken for an empty list.
  const reviews = testServer.hold('/reviews');
  testServer.fail(new RegExp(`/groups/${EASTSIDE}/coaches`));
  await open('GroupPage', { groupId: EASTSIDE });
  await sees('Reviews');
  // Matches both empty texts, "No Reviews" and "No Training/Coaching".
  await seesNo(/^No (Reviews|Training)/);
  reviews.release();
  await press('Try again');
  await sees('Small groups with Grace');
});

test('a member is never offered to join, and sees into a private group', async () => {
  // Holds back only the membership. The group's name can then appear while `checked` is still
  // false, which is the moment when an offer to join would be wrong.
  const check = testServer.hold(new RegExp(`/groups/${ARROYO}/.*members`));
  await open('GroupPage', { groupId: ARROYO });
  await sees('Arroyo Athletic');
  await seesNo('Join this group');
  check.release();
  await sees('Upcoming Events');
  await press('View this group');
  expect(await standsOn('GroupHome')).toMatchObject({ groupId: ARROYO });
});

test('a member whose membership could not be read is neither locked out nor offered to join', async () => {
  // The group itself loads. Only the membership is missing, so the page has to avoid both
  // conclusions, locked out and free to join, until the retry succeeds.
  testServer.fail(new RegExp(`/groups/${ARROYO}/.*members`));
  await open('GroupPage', { groupId: ARROYO });
  await sees('Your membership could not be loaded.');
  await seesNo('This group is private');
  await seesNo('Join this group');
  await press('Try again');
  await sees('View this group');
});

test('a closed group tells those outside to verify their address, which is how an invitation is claimed', async () => {
  const world = await testServer.world();
  const account = world.accounts.find(({ email }) => email === 'player@quorvel.test');
  const group = groupById(world, RUNNERS);
  if (!account || !group) throw new Error('The sample data lacks them.');
  // Changed in the sample world before the page opens. The account is still confirmed here, so an
  // outsider sees neither the button to join nor the hint.
  group.groupPrivacy = EGroupPrivacy.Closed;
  await open('GroupPage', { groupId: RUNNERS });
  await seesNo('Join this group');
  await seesNo(/^If you were invited/);
  await back();

  // The same page opened with an unconfirmed address must show the hint; together the two halves
  // tie it to the account and not just to the group.
  account.emailConfirmed = false;
  await open('GroupPage', { groupId: RUNNERS });
  await sees(/^If you were invited/);
  await press('Settings');
  await press('Account settings');
  account.emailConfirmed = true;
  // Two steps back, from the account settings over the settings to the group page. The hint must
  // then be gone without the page being opened anew.
  await back();
  await back();
  await seesNo(/^If you were invited/);
});

test('sent to another group, the page keeps nothing of the first', async () => {
  await open('GroupPage', { groupId: EASTSIDE });
  // Leaves two traces on the first page, an expanded description and a membership, which the next
  // groups must not inherit.
  await press('View more');
  await press('Join this group');
  await sees('You are now a member of Eastside United');
  await press('Ok');
  await sees('View this group');

  // "No Reviews" and the button to join show that neither rows nor membership were carried over.
  // "View more" on the third group shows that the expanded state was dropped too.
  await open('GroupPage', { groupId: RUNNERS });
  await sees('No Reviews');
  await sees('Join this group');
  await open('GroupPage', { groupId: KICKERS });
  await sees('View more');
});

test("whoever joins is counted at once, and finds the members' events", async () => {
  const world = await testServer.world();
  // Replaces all events by a single one for the group, so the list is empty for an outsider and
  // has one row for a member.
  world.events = [addEvent(world, { groupId: EASTSIDE, eventType: EEventType.GroupEvent, title: 'Only for us' })];
  await open('GroupPage', { groupId: EASTSIDE });
  await sees('14 Members');
  await sees('No Upcoming Events');
  await press('Join this group');
  await press('Ok');
  await sees('15 Members');
  await sees('Only for us');
});

test('back from another screen, a row still says that the child of a member goes', async () => {
  const world = await testServer.world();
  // Another member row of the group is given to the player's account, which makes it the child
  // whose answer is checked.
  const child = memberIdOf(KICKERS, 5);
  Object.assign(world.members.find(({ id }) => id === child) ?? {}, { userId: PLAYER });
  const { id: eventId } = addEvent(world);
  world.events = world.events.filter(({ id }) => id === eventId);
  // Reshapes one sample answer into the child's, keeping its remaining fields. With one event and
  // one answer left, "You are going" can come from nowhere else.
  world.rsvps = world.rsvps.slice(0, 1).map((answer) => ({
    ...answer,
    ...{ eventId, memberId: child, userId: PLAYER, rsvpStatus: ERSVPStatus.Going },
  }));
  await open('GroupPage', { groupId: KICKERS });
  await sees('You are going');
  await open('Settings');
  await back();
  await sees('You are going');
});

test('back from another screen, the page shows the answers and reviews as they are now', async () => {
  await open('GroupPage', { groupId: EASTSIDE });
  // Several matches are fine: the header and the training cards both show the group's rating.
  expect(await screen.findAllByText('4.5(2)')).not.toHaveLength(0);
  await seesNo('No one is going yet');
  await press('See All Reviews (2)');
  // Emptied on the server while the list of reviews covers the page, so the new texts can appear
  // only if the page reads again on return.
  Object.assign(await testServer.world(), { rsvps: [], reviews: [] });
  await back();
  await sees('No one is going yet');
  await sees('Reviews (0)');
  await seesNo('4.5(2)');
});

// Two ways of coming back: by navigation, and by the action that asks the visible screen to
// refresh. Only the first case leaves the page, which is why the press below depends on `from`.
test.each([
  ['another screen', back],
  ['a night', async () => act(() => void app.store.dispatch(action(HYDRATE_SCREEN_REQUEST)))],
])('back from %s, whoever was let in meanwhile sees into the group', async (from, comeBack) => {
  const world = await testServer.world();
  const own = membershipOf(world, ARROYO, memberIdOf(ARROYO, PLAYER));
  Object.assign(own ?? {}, { status: EMemberStatus.Requested });
  await open('GroupPage', { groupId: ARROYO });
  await sees('Pending');
  if (from === 'another screen') await press('See All Reviews (1)');
  // Granted only after "Pending" was seen, so the page must notice a change it did not cause
  // itself.
  Object.assign(own ?? {}, { status: EMemberStatus.Enabled });
  await comeBack();
  await sees('View this group');
  await seesNo('This group is private');
});

test('the representative can be messaged by everybody but themselves', async () => {
  // The app runs as the player, who thereby becomes the representative of one group while another
  // group keeps somebody else.
  for (const group of (await testServer.world()).groups) if (group.id === KICKERS) group.representativeId = PLAYER;
  await open('GroupPage', { groupId: RUNNERS });
  await sees('Message');
  await open('GroupPage', { groupId: KICKERS });
  // Proves that the section is rendered, so the missing "Message" is not just a page still
  // loading.
  await sees('Representative');
  await seesNo('Message');
});

test('the group is shared to a board', async () => {
  await open('GroupPage', { groupId: RUNNERS });
  await press('Share');
  await press('Share to Board');
  // The button of the global prompt, whose `onPress` carries the group on to `CreatePost`.
  await press('Start Posting');
  expect(await standsOn('CreatePost')).toMatchObject({ group: { id: RUNNERS } });
});
