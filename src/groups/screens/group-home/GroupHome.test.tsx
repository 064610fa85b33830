// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { ARROYO, EASTSIDE, EASTSIDE_U12, KICKERS, REED_TRAINING, RUNNERS } from '@server/world/groups';
import { addMembership, memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
import { act, screen } from '@testing-library/react';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { getBoardPostsAction } from '@/boards/actions';
import { BoardService } from '@/boards/service';
import { EGroupPriority, ERole } from '@/foundation/enums';
import { open as openFromOutside } from '@/foundation/navigation/on-top';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { back, open, openAppAs, press, resetTestData, sees, seesNo, standsOn, type } from '@/shell/testing/open-app';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import { dispatchSelectGroup } from '../../actions';
import { selectedMemberOf } from '../../selectors';

/**
 * Names as the test world spells them. Several tests check that a name is absent, and such a check
 * would pass for nothing if the name here differed from the one on screen.
 */
const KICKERS_NAME = 'Silver Lake Sunday Kickers';
const EASTSIDE_NAME = 'Eastside United';
const RUNNERS_NAME = 'Griffith Park Runners';
/**
 * The end anchor keeps longer addresses out: for group 7 this matches a GET of /groups/7, but
 * neither /groups/70 nor /groups/7/members.
 */
const readOf = (groupId: number) => new RegExp(`^GET .*/groups/${groupId}$`);
/**
 * Matches the list of the user's groups, with or without a query, but not the address of the
 * rights in one group, so either can fail or be held while the other is answered.
 */
const MY_GROUPS = /^GET .*\/users\/\d+\/groups(\?|$)/;
/**
 * Left open at the end, so a query may follow.
 */
const rightsIn = (groupId: number) => new RegExp(`^GET .*/users/\\d+/groups/${groupId}/members`);

// Many tests change the server's records in place, so each has to start from a reset.
beforeEach(resetTestData);

type OpenApp = Awaited<ReturnType<typeof openAppAs>>;

/** The organiser manages the Kickers, and is a plain member of the Runners. */
async function openKickers() {
  const app = await openAppAs('organiser');
  // The id goes in as a string here and as a number in other tests; the screen turns both into a
  // number.
  await open('GroupHome', { groupId: String(KICKERS) });
  // Only an admin gets this button. Once it is there, the group has loaded and the rights are
  // known, so a later hold or failure does not hit the first showing of the home.
  await sees('Send Email');
  return app;
}

/**
 * Leaves the options menu open, which the first test relies on when it goes on to press an item in
 * it.
 */
async function hasNoAdminControls() {
  await seesNo('Send Email');
  await press('Group options');
  // Seeing this item first proves that the menu is open; without that, the absence of the settings
  // would prove nothing.
  await sees('Report this group');
  await seesNo('Group Settings');
}

test('while a second group loads, neither the first one nor the rights in it are on show', async () => {
  await openKickers();
  // Both readings are held before the screen opens, and separately, so that the test can stop at
  // each stage: nothing known, then the group without the answer about the rights.
  const group = testServer.hold(readOf(RUNNERS));
  const rights = testServer.hold(rightsIn(RUNNERS));
  await open('GroupHome', { groupId: RUNNERS });
  await seesNo(KICKERS_NAME);
  await seesNo('Send Email');

  group.release();
  await sees(RUNNERS_NAME);
  await hasNoAdminControls();
  await press('Report this group');
  await press('Cancel');
  await press('Events');
  // The rights are still unanswered at this point, and until they come the tab must not claim that
  // there are no events.
  await seesNo('No events');
  rights.release();
});

test('a second group that cannot be read leaves the first one out of sight, and can be asked for again', async () => {
  await openKickers();
  // Without a count the failure applies to one request, so "Try again" gets a real answer with no
  // further setup.
  testServer.fail(readOf(RUNNERS));
  await open('GroupHome', { groupId: RUNNERS });
  await sees('There was an error fetching your group. Please try again later.');
  await seesNo(KICKERS_NAME);
  await seesNo('Send Email');
  await press('Ok');
  // The skeleton carries this label. After a failure the notice has to replace it, or the page
  // would look as if it were still loading.
  expect(screen.queryByLabelText('Loading the group')).toBeNull();
  await press('Try again');
  await sees(RUNNERS_NAME);
});

test('a group that comes back empty can be asked for again', async () => {
  await openAppAs('organiser');
  // The request is answered here, not failed, yet it brings no group. The page must still end in
  // "Try again" and not in a lasting skeleton.
  testServer.answer(readOf(RUNNERS), '');
  await open('GroupHome', { groupId: RUNNERS });
  await press('Try again');
  await sees(RUNNERS_NAME);
});

test('rights are known from the list of groups while they are read again', async () => {
  await openAppAs('organiser');
  // Never released, so the admin's button below can only come from the list of groups that was
  // read before.
  testServer.hold(rightsIn(KICKERS));
  await open('GroupHome', { groupId: KICKERS });
  await sees('Send Email');
  await press('Create');
  await press(/^Event/);
  await standsOn('ChooseEventType');
});

test('unknown rights are waited for. If they cannot be read, that is said, and nothing is refused for the lack of them', async () => {
  // Closes the other source of the rights: with the list read, they would be known at once and
  // there would be nothing to wait for.
  testServer.fail(MY_GROUPS);
  await openAppAs('organiser');
  const rights = testServer.hold(rightsIn(KICKERS));
  // Two failures: one for the reading on opening, one for the reading that the first press of
  // "Event" asks for. The third reading, at the second press, succeeds and leads on to the next
  // screen.
  testServer.fail(rightsIn(KICKERS), 500, '', 2);
  await open('GroupHome', { groupId: KICKERS });
  await seesNo('Schedule');
  rights.release();
  await sees('Your membership could not be loaded.');
  await press('Create');
  await press(/^Event/);
  await sees(/^The request cannot be completed/);
  await press('Ok');

  await press('Create');
  await press(/^Event/);
  await standsOn('ChooseEventType');
  await back();
  // The reading that succeeded for the form serves the home too: the admin's button appears and
  // the notice goes.
  await sees('Send Email');
  await seesNo('Your membership could not be loaded.');
});

test.each(['has come', 'is still on its way'])(
  'the home takes its group back from a screen above it, whose own group %s',
  async (state) => {
    const { store } = await openKickers();
    await open('ManageMyGroups');
    const other = testServer.holdAnswer(readOf(RUNNERS));
    // Stands for a screen above the home that selects a group of its own. The void keeps act from
    // getting a promise back, so it runs synchronously.
    act(() => void store.dispatch(dispatchSelectGroup(RUNNERS)));
    await other.reached;
    if (state === 'has come') other.release();
    await back();
    await allHeard();
    // In the second case the answer for the other group arrives only now, after the home has taken
    // its own group back, and it must not replace it.
    other.release();
    await sees(KICKERS_NAME);
    await sees('Send Email');
  },
);

test.each([
  {
    what: 'another tab has selected a different one',
    leave: async ({ store }: OpenApp) => {
      await press(screen.getByTestId('tab-Home'));
      await standsOn('HomeScreen');
      // The selection lives in the store that all tabs share, so it changes under the form that is
      // still open in the other tab.
      act(() => void store.dispatch(dispatchSelectGroup(EASTSIDE)));
    },
    // The tab keeps its screens, so this leads back to the half-finished form and not to the home
    // below it.
    comeBack: () => press(screen.getByTestId('tab-MyGroups')),
  },
  {
    what: 'a push message has opened the home of a different one',
    leave: async () => {
      // The call comes from outside any press, so it is wrapped in act by hand. The screen opens
      // on top of the form, and one step back returns to it.
      await act(async () => openFromOutside('GroupHome', { groupId: EASTSIDE }));
      await sees(EASTSIDE_NAME);
    },
    comeBack: back,
  },
  {
    what: 'a link has opened the schedule of a different one',
    leave: async () => {
      await act(async () => openFromOutside('GroupSchedule', { info: { id: EASTSIDE } }));
      await sees('Past');
    },
    comeBack: back,
  },
])('a form above the home is sent to its group, although $what', async ({ leave, comeBack }) => {
  const app = await openKickers();
  await open('AddMember');
  await type('First Name*', 'Nia');
  await type('Last Name*', 'Stone');
  await press('Send Invitation');
  await leave(app);
  await allHeard();

  // The group of the form is still being read when it comes back into view. The first "Add"
  // therefore ends in a message, and only the second, after the release, goes through.
  const group = testServer.hold(readOf(KICKERS));
  await comeBack();
  await press('Add');
  await press('Ok');
  group.release();
  await press('Add');
  await standsOn('GroupHome');
  const { members, memberships } = await testServer.world();
  const nia = members.find(({ firstName }) => firstName === 'Nia')?.id;
  // Compares the whole list, so it also fails if both presses of "Add" had created a membership,
  // or if one had gone to the group that was selected meanwhile.
  expect(memberships.filter(({ memberId }) => memberId === nia)).toMatchObject([{ groupId: KICKERS }]);
});

test("the members, back from another group's schedule, show no failure while their own group is read again", async () => {
  await openKickers();
  await press('14 Members');
  await act(async () => openFromOutside('GroupSchedule', { info: { id: EASTSIDE } }));
  await sees('Past');
  const group = testServer.hold(readOf(KICKERS), 2);
  await back();
  await group.reached;
  // Until the release the selected group is not the one this screen belongs to. That has to look
  // like waiting, not like a failure.
  await seesNo('Try again');
  group.release();
  await sees('Amara Diallo');
});

test("the events show the answer that was just given on an event's page", async () => {
  const world = await testServer.world();
  // Leaves one event of this group, and the next line removes all answers, so exactly one row asks
  // whether the user is going.
  world.events = world.events.filter(({ groupId }) => groupId === KICKERS).slice(-1);
  world.rsvps = [];
  await openKickers();
  await press('Events');
  // The trailing space matters: the row's label goes on after the question, while the button on
  // the event's page is matched by its exact text.
  await press(/^Going\? /);
  await press('Going?');
  await press('Confirm');
  // Coming back gives the home focus, which makes it read the events again.
  await back();
  await sees('You are going');
});

test('a new profile does not make the home read its group from under another screen', async () => {
  const { store } = await openKickers();
  const reads = () => testServer.calls(rightsIn(KICKERS)).length;
  await open('ManageMyGroups');
  const profile = profileOf(store.getState());
  // The copy has the same content but a new identity, which is enough to re-run whatever depends
  // on the profile object.
  act(() => void (profile && store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: { ...profile } } }))));
  await allHeard();
  // The one reading is that of the opening. The new profile must not add another while the home is
  // covered; the return below then adds the second.
  expect(reads()).toBe(1);
  await back();
  await standsOn('GroupHome');
  expect(reads()).toBe(2);
});

test('back from a screen above it, the home gives the rights that the user has by now', async () => {
  await openAppAs('player');
  await open('GroupHome', { groupId: KICKERS });
  const membership = membershipOf(await testServer.world(), KICKERS, memberIdOf(KICKERS, PLAYER));
  // Granting comes first and taking away second, so a home that kept its old rights would fail in
  // one round or the other.
  for (const [roles, check] of [
    [[ERole.Admin], sees],
    [[], seesNo],
  ] as const) {
    await open('ManageMyGroups');
    // The record is the server's own, so the change holds for the next reading, while the app
    // knows nothing of it yet.
    Object.assign(membership ?? {}, { roles });
    await back();
    await check('Send Email');
  }
});

test('rights that were taken away do not come back with the next opening', async () => {
  await openKickers();
  // The rights are taken away only after the app has learnt them, so both the list and the home
  // hold outdated ones.
  Object.assign(membershipOf(await testServer.world(), KICKERS, memberIdOf(KICKERS, ORGANISER)) ?? {}, { roles: [] });
  await open('ManageMyGroups');
  await back();
  await seesNo('Send Email');
  await open('GroupHome', { groupId: RUNNERS });
  await sees(RUNNERS_NAME);
  // Held for good: the last opening has to manage with what the app remembers, and that must be
  // what the return above has read, not the rights from the start.
  testServer.hold(rightsIn(KICKERS));
  await open('GroupHome', { groupId: KICKERS });
  await sees(KICKERS_NAME);
  await seesNo('Send Email');
});

test('events that were on their way when one child left are read for the rest of the family', async () => {
  await openAppAs('parent');
  await open('SelectGroupList');
  // The pattern follows the spelling that the address uses.
  const events = testServer.holdAnswer(/isUpcomming=true/);
  await press(EASTSIDE_NAME);
  await events.reached;
  await press('Group options');
  await press('Leave this group');
  await press('Leave');
  await standsOn('SelectGroupList');
  // The answer was asked for the member who has just left. It comes after the leaving and must not
  // pass for the events of those who remain.
  events.release();
  await allHeard();
  await press(EASTSIDE_NAME);
  await press('Events');
  await sees('Open tryouts U10 and U12');
});

test('back from the members the home counts them again, and keeps its count and the rights in silence when it cannot', async () => {
  await openKickers();
  await press('14 Members');
  await press('Options for Amara Diallo');
  await press('Remove from this group');
  await press('Remove');
  // Each of the two failures is used up by the first return, so the second return further down
  // reads normally.
  testServer.fail(readOf(KICKERS));
  testServer.fail(rightsIn(KICKERS));
  await back();
  await seesNo(/^There was an error/);
  await sees('Send Email');

  // The old count is still there to be pressed, which shows that the failed reading did not clear
  // it. The next return brings 14 - 1 = 13.
  await press('14 Members');
  await back();
  await standsOn('GroupHome');
  await sees('13 Members');
});

test('back from a screen above it, the home shows the group and its events as they are now, and so does the list', async () => {
  await openKickers();
  await press('Events');
  await open('ManageMyGroups');
  const { events, groups } = await testServer.world();
  for (const event of events) event.title = 'Moved to field 9';
  Object.assign(groups.find(({ id }) => id === KICKERS) ?? {}, { name: 'Sunday Kickers' });
  await back();
  // All events have the same title now, so several matches are expected; more than one shows that
  // the list was renewed and not just a single entry.
  expect((await screen.findAllByText('Moved to field 9')).length).toBeGreaterThan(1);
  await sees('Sunday Kickers');
  // This step leads from the home to the list of groups, which must have taken over the new name.
  await back();
  await sees('Sunday Kickers');
});

test.each([
  ['pulls the page down', 'Refresh', () => sees('14 Members')],
  ['asks for the chat', 'Go to Group Chat', () => standsOn('Channel')],
])('a founder who waits for others finds them when she %s', async (_, name, check) => {
  const world = await testServer.world();
  const { memberships } = world;
  const maya = memberIdOf(KICKERS, ORGANISER);
  // Keeps the memberships of all other groups, and in this one only the founder's own.
  world.memberships = memberships.filter(({ groupId, memberId }) => groupId !== KICKERS || memberId === maya);
  await openKickers();
  await press('Go to Group Chat');
  await sees('This group needs at least 2 connected users to be able to chat.');
  await press('OK');
  // Puts the other members back on the server without telling the app, so only a new reading can
  // find them. In the second case the press on the chat button has to cause that reading by
  // itself.
  world.memberships = memberships;
  await press(name);
  await check();
});

test('a group that is opened again lists its events as they are now, and reads them once', async () => {
  const pages = () => testServer.calls(/members\/\d+\/events/).length;
  await openKickers();
  expect(pages()).toBe(1);
  // Leaves the home altogether, so the next opening mounts it anew.
  await back();
  const { events } = await testServer.world();
  for (const event of events) event.title = 'Moved to field 9';
  await open('GroupHome', { groupId: String(KICKERS) });
  await press('Events');
  expect((await screen.findAllByText('Moved to field 9')).length).toBeGreaterThan(1);
  // One more than before, not two: opening the screen must not read the same events twice.
  expect(pages()).toBe(2);
});

test.each([
  ['Board', 'posts', 'subject'],
  ['Activity', 'listings', 'title'],
] as const)('a pull on the %s tab reads it again, and so does a return to it', async (tab, records, field) => {
  // Each tab needs a person and a group that have something to show in it.
  await openAppAs(tab === 'Board' ? 'player' : 'parent');
  await open('GroupHome', { groupId: tab === 'Board' ? KICKERS : REED_TRAINING });
  await press(await screen.findByRole('tab', { name: tab }));
  // Changes the records first and acts afterwards. The text is new in each round, so a match
  // cannot come from an earlier reading.
  const shows = async (text: string, afterwards: () => Promise<void>) => {
    for (const record of (await testServer.world())[records]) Object.assign(record, { [field]: text });
    await afterwards();
    expect((await screen.findAllByText(text)).length).toBeGreaterThan(0);
  };
  await shows('New on top', () => press('Refresh'));
  await open('Settings');
  await shows('New meanwhile', back);
});

test('who reads a post in the Board tab has seen it', async () => {
  // The test environment computes no layout, so every element would measure zero. This gives each
  // a box of 300 by 200 that starts at 100 from the top, and posts then count as being on screen.
  const layout = vi.spyOn(Element.prototype, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, 100, 300, 200));
  // Runs also when the test fails, so the false measurements cannot reach the tests after it.
  onTestFinished(() => layout.mockRestore());
  for (const post of (await testServer.world()).posts) post.seenBy = [];
  await openAppAs('player');
  await open('GroupHome', { groupId: KICKERS });
  await press(await screen.findByRole('tab', { name: 'Board' }));
  await sees('Seen by 0');
  // Going away and coming back makes the tab read its posts again, which brings the count that the
  // first look has raised from 0 to 1.
  await open('Settings');
  await back();
  await sees('Seen by 1');
});

test('a post of a deleted person costs the Board tab only itself', async () => {
  catchReports();
  await openKickers();
  const { items } = await BoardService.getBoardPosts('silver-lake-sunday-kickers');
  // The post without a user stands first, so a failure in showing it would come before all the
  // others. Its own id keeps it from clashing with the real post it was copied from.
  testServer.answer(/^GET .*\/posts/, { items: [{ ...items[0], id: 9999, user: null }, ...items] });
  await press(await screen.findByRole('tab', { name: 'Board' }));
  await sees('Who has the white pinnies?');
});

test('an empty board stays as it is while another list of posts is read', async () => {
  Object.assign(await testServer.world(), { posts: [] });
  const { store } = await openAppAs('player');
  await open('GroupHome', { groupId: KICKERS });
  await press(await screen.findByRole('tab', { name: 'Board' }));
  await sees('No Posts');
  // The other board's posts are kept on their way while the tab is looked at, so it would be seen
  // if the tab took that reading for its own.
  const reading = testServer.hold(/^GET .*\/boards\/los-angeles\/posts/);
  act(() => void store.dispatch(getBoardPostsAction('los-angeles')));
  await reading.reached;
  await sees('No Posts');
  reading.release();
});

test('"View as" reads the events anew, with the answers of the person who is chosen', async () => {
  const { store } = await openAppAs('parent');
  await open('GroupHome', { groupId: String(EASTSIDE) });
  // Reads the store at each call, so it gives the person chosen at that moment.
  const viewed = () => selectedMemberOf(store.getState())?.id;
  const dana = viewed();
  await press('View as Dana Whitfield');
  await press(/^Theo/);
  await press('Done');
  await allHeard();
  // Takes the member's id out of each address: members/12/events gives 12.
  const asked = testServer.calls(/members\/\d+\/events/).map(({ path }) => Number(/members.(\d+)/.exec(path)?.[1]));
  expect(viewed()).not.toBe(dana);
  // Checks number and order at once: one reading for the first person, one for the chosen person,
  // and none besides.
  expect(asked).toEqual([dana, viewed()]);
});

test('whoever is chosen in "View as" is never shown the answers of somebody else', async () => {
  const world = await testServer.world();
  // With a single event left, the answer on show can belong to nothing else.
  world.events = world.events.filter(({ title }) => title === 'Finishing clinic').slice(-1);
  await openAppAs('parent');
  await open('GroupHome', { groupId: REED_TRAINING });
  await press('Events');
  await sees('You are going');
  // Set after the first answers are on show. The reading for the newly chosen person fails, and
  // even then the former person's answer must not stay.
  testServer.fail(/^GET .*\/members\/\d+\/events/);
  await press('View as Dana Whitfield');
  await press(/^Theo/);
  await press('Done');
  await seesNo('You are going');
  await press('Try again');
  await sees('Finishing clinic');
});

test('a parent who becomes admin finds the rights at once, unless another of the family was chosen', async () => {
  const dana = memberIdOf(EASTSIDE, PARENT);
  const ofDana = addMembership(await testServer.world(), { groupId: EASTSIDE_U12, memberId: dana });
  const { store } = await openAppAs('parent');
  await open('GroupHome', { groupId: EASTSIDE_U12 });
  await sees('View as Ada Whitfield');
  await seesNo('Send Email');

  const comeBack = async () => {
    await open('ManageMyGroups');
    await back();
    // Waits for all answers of the return. Otherwise a check that something is absent could pass
    // merely because it came too early.
    await act(allHeard);
  };
  // Changes the membership on the server, so the app finds out only with the return that follows.
  ofDana.roles.push(ERole.Admin);
  await comeBack();
  await sees('View as Dana Whitfield');
  await sees('Send Email');
  expect(store.getState().entities.group.eventsMemberId).toBe(dana);
  // They count for Ada, whose visits decide the group's place in the list.
  expect(ofDana.visitCount).toBe(0);

  // From here on the child is the user's own choice. It has to outlast the next return, although
  // the parent still has the admin's rights.
  await press('View as Dana Whitfield');
  await press(/^Ada/);
  await press('Done');
  await comeBack();
  await sees('View as Ada Whitfield');
  await seesNo('Send Email');
});

test('a member leaves after a question, and stays when that fails', async () => {
  await openAppAs('player');
  await open('GroupHome', { groupId: ARROYO });
  const leave = async () => {
    await press('Group options');
    await press('Leave this group');
    await sees('Do you want to leave Arroyo Athletic');
    await press('Leave');
  };
  // Only one deletion fails, so the same steps succeed the second time.
  testServer.fail(/^DELETE /);
  await leave();
  await sees('Failed leaving group. Please try again');
  await press(/^ok$/i);
  await standsOn('GroupHome');

  await leave();
  await standsOn('SelectGroupList');
  await sees(KICKERS_NAME);
  await seesNo('Arroyo Athletic');
});

test("the Activity tab offers only the group's own listings, and only those that are active", async () => {
  await openAppAs('parent');
  await open('GroupHome', { groupId: REED_TRAINING });
  await press('Activity');
  await press(/^Book now One-on-one/);
  // The check on the current screen also gives back its parameters, which tell whose listing was
  // opened.
  expect(await standsOn('CoachPage')).toMatchObject({ groupSlug: 'reed-soccer-training' });
  await back();

  for (const coach of (await testServer.world()).listings) coach.isActive = false;
  // The records changed while the tab was open. Leaving it and coming back is what makes it read
  // them again.
  await press('Menu');
  await press('Activity');
  await sees('No Listings');
});

test.each([
  ['Events', 'events', /^GET .*\/groups\/\d+\/members\/\d+\/events/, 'No events'],
  ['Events', "user's members", rightsIn(EASTSIDE_U12), 'No events'],
  ['Board', 'posts', /^GET .*\/boards\/[^/]+\/posts/, 'No Posts'],
  ['Activity', 'listings', /^GET .*\/groups\/\d+\/coaches/, 'No Listings'],
])('the %s tab is not called empty when the %s could not be read', async (tab, _what, call, emptyText) => {
  // Everything is emptied, so the text about an empty tab is true in the end, but only once a
  // reading has confirmed it.
  const world = await testServer.world();
  Object.assign(world, { events: [], rsvps: [], posts: [] });
  // It would tell who the user's members are.
  testServer.fail(MY_GROUPS);
  await openAppAs('organiser');
  testServer.fail(call);
  await open('GroupHome', { groupId: EASTSIDE_U12 });
  // The menu has a button "Board" too.
  await press(await screen.findByRole('tab', { name: tab }));
  await seesNo(emptyText);
  await press('Try again');
  await sees(emptyText);
});

test("the subgroups are listed also when the user's rights could not be read", async () => {
  testServer.fail(MY_GROUPS);
  // Neither source of the rights answers: the list fails, and so do the first two readings for
  // this group.
  testServer.fail(rightsIn(EASTSIDE), 500, '', 2);
  await openAppAs('organiser');
  await open('GroupHome', { groupId: EASTSIDE });
  await press('Subgroups');
  await sees('Eastside United U12');
  // Unknown rights must not offer what only an admin may do.
  await seesNo('Add Subgroup');
});

test('a group that has let the user in meanwhile is listed, whether or not the tab was open before', async () => {
  await openAppAs('player');
  const { members, memberships } = await testServer.world();
  const own = members.find(({ userId }) => userId === PLAYER);
  for (const [groupId, name] of [
    [RUNNERS, RUNNERS_NAME],
    [EASTSIDE, 'Eastside United'],
  ] as const) {
    // An existing membership supplies the remaining fields; only group and member are replaced.
    // The cast is needed because the member's id may be undefined for the compiler.
    memberships.push({ ...memberships[0], groupId, memberId: own?.id } as (typeof memberships)[number]);
    // The first round opens this tab for the first time, the second returns to it when it is
    // already mounted.
    await press(screen.getByTestId('tab-MyGroups'));
    await sees(name);
    await press(screen.getByTestId('tab-Explore'));
  }
});

test('communities that could not be read are not taken for none', async () => {
  testServer.fail(/^GET .*\/boards\?userId/);
  await openAppAs('organiser');
  await open('SelectGroupList');
  await seesNo('You have no communities.');
  await press('Try again');
  await seesNo('Try again');
});

test.each(['SelectGroupList', 'ChooseGroup'] as const)(
  '%s does not take groups that could not be read for none',
  async (route) => {
    // The chooser reads them itself.
    testServer.fail(/^GET .*\/users\/\d+\/groups\?/, 500, '', route === 'ChooseGroup' ? 2 : 1);
    await openAppAs('organiser');
    await open(route);
    await seesNo(/^You have no groups/);
    await press('Try again');
    await sees(KICKERS_NAME);
  },
);

test.each(['EditMyGroupList', 'ManageMyGroups'] as const)(
  '%s waits for groups that could not be read',
  async (route) => {
    testServer.fail(MY_GROUPS);
    await openAppAs('organiser');
    await open(route);
    // Set after the first reading has failed, so it catches the second one. While that is on its
    // way, the page may show neither the old failure nor an empty list.
    const read = testServer.hold(MY_GROUPS);
    await press('Try again');
    await seesNo('Try again');
    await seesNo("You don't have a pinned group.");
    await seesNo('Listed');
    read.release();
    await sees(RUNNERS_NAME);
    await standsOn(route);
  },
);

test('"Done" leads out of the list editor without groups too', async () => {
  testServer.fail(MY_GROUPS);
  await openAppAs('organiser');
  // Opened first so that "Done" has this list to return to.
  await open('SelectGroupList');
  await open('EditMyGroupList');
  await sees('Try again');
  await press('Done');
  await standsOn('SelectGroupList');
});

test('changes to the list of groups are not thrown away without a question, and "Done" saves them without one', async () => {
  await openAppAs('organiser');
  await open('SelectGroupList');
  await open('EditMyGroupList');
  await press(RUNNERS_NAME);
  await press('Pin this group');
  await back();
  await sees('Discard this draft?');
  await press('Cancel');
  // On another device.
  const kickers = membershipOf(await testServer.world(), KICKERS, memberIdOf(KICKERS, ORGANISER));
  // The record changes behind the editor's back, while its draft still has this group unpinned.
  Object.assign(kickers ?? {}, { priority: EGroupPriority.Pinned });
  await press('Done');
  await seesNo('Discard this draft?');
  await standsOn('SelectGroupList');
  await sees('Pinned Group');
  // The saved draft prevails over the pin from the other device. The variable is the server's own
  // record, so this reads what was stored.
  expect(kickers?.priority).toBe(EGroupPriority.Normal);
});
