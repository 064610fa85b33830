// @vitest-environment happy-dom
import { leaveGroup } from '@server/api/members/membership-changes';
import { testServer } from '@server/testing/server';
import { EASTSIDE, EASTSIDE_U10, KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import { act, fireEvent, renderHook, screen } from '@testing-library/react';
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { EGroupPrivacy, EMemberStatus } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { dispatchSelectGroup, REFRESH_SELECTED_GROUP_REQUEST } from '@/groups/actions';
import {
  back,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  pressTwice,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '@/shell/testing/open-app';
import { useStoredList } from '../components/use-stored-list';

/**
 * A part of the general failure text, which the tests below expect on several different screens.
 */
const FAILED = /request cannot be completed/;
/** She waits to be let into the Kickers. */
const ZOE = 29;

// The tests change the server's world in place, such as its events, memberships and reviews, so
// each one has to start from a fresh one.
beforeEach(resetTestData);

/**
 * The group is selected in the store before the settings open, because they are opened without a
 * group of their own. The store is returned for tests that dispatch further actions.
 */
async function openAsAdminOf(groupId: number) {
  const { store } = await openAppAs('organiser');
  await act(async () => store.dispatch(dispatchSelectGroup(groupId)));
  await open('GroupSettings');
  return store;
}

describe('the schedule', () => {
  test('opened for another group than the selected one, it shows nothing of the selected one', async () => {
    await openAsAdminOf(KICKERS);
    // Calls made while the Kickers were being selected must not count in the check at the end.
    testServer.clear();
    // While this answer is held, the schedule doesn't know as which member the user views the
    // group. Neither tab may fill the gap with events of the Kickers, which are still in the
    // store.
    const members = testServer.hold(new RegExp(`/users/\\d+/groups/${EASTSIDE_U10}/members`));
    await open('GroupSchedule', { info: { id: EASTSIDE_U10 } });
    await seesNo('Sunday 7-a-side');
    await press('Past');
    // The list of groups tells as whom the user looks at this one.
    await sees('Create');
    // Not even the past events may be asked of the selected group in place of the one on show.
    expect(testServer.calls(`/groups/${KICKERS}/`)).toEqual([]);

    // Once the member is known, the events of the right group follow, and "Create" carries that
    // group's id along.
    members.release();
    await press('Upcoming');
    await screen.findAllByText('U10 practice');
    await press('Create');
    expect(await standsOn('ChooseEventType')).toMatchObject({ groupId: EASTSIDE_U10 });
  });

  // The last column tells how often the call fails: the read of the group once, the read of its
  // events on every try until the failures are cleared.
  test.each([
    ['the group', new RegExp(`^GET .*/groups/${KICKERS}$`), 1],
    ['its events', /isUpcomming=true/, Number.POSITIVE_INFINITY],
  ])('when %s cannot be read, it offers another try', async (_, call, times) => {
    await openAppAs('player');
    testServer.fail(call, 500, '', times);
    await open('GroupSchedule', { info: { id: KICKERS } });
    await sees(FAILED);
    // Lifts what is left of the failure, so that the next try can succeed.
    testServer.clear();
    await press('Try again');
    await screen.findAllByText('Sunday 7-a-side');
  });

  test("it shows the answer that was just given on an event's page", async () => {
    const world = await testServer.world();
    // With one event left and no answers to it, there is a single "Going?" to press, and the text
    // at the end can only come from the answer given here.
    world.events = world.events.filter(({ groupId }) => groupId === KICKERS).slice(-1);
    world.rsvps = [];
    await openAppAs('player');
    await open('GroupSchedule', { info: { id: KICKERS } });
    await press(/^Going\? /);
    await standsOn('EventPage');
    await press('Going?');
    await press('Confirm');
    await back();
    await sees('You are going');
  });

  test.each(['Upcoming', 'Past'])(
    '%s: viewed as a child who is taken out meanwhile, it goes on for the rest of the family',
    async (tab) => {
      const world = await testServer.world();
      const title = 'League match';
      // Every event gets the same group and title, so both tabs have something to show whatever
      // the dates of the events are.
      for (const event of world.events) Object.assign(event, { groupId: EASTSIDE, title });
      await openAppAs('parent');
      await open('GroupHome', { groupId: EASTSIDE });
      await press('View as Dana Whitfield');
      await press(/^Theo/);
      await press('Done');
      await press('Schedule');
      await press(tab);
      await screen.findAllByText(title);
      const theo = world.members.find(({ firstName }) => firstName === 'Theo');
      // He is taken out directly in the server's world. The app learns of it no sooner than its
      // next call for him, which the refresh brings about.
      leaveGroup(world, EASTSIDE, theo?.id ?? 0);
      await press('Refresh');
      // The check for a missing text has to wait for the answers, or it would pass before the
      // refusal arrives.
      await allHeard();
      await seesNo('This is no longer available.');
      await screen.findAllByText(title);
    },
  );

  // The schedule stays mounted below the group's page. Coming back focuses it again, and as its
  // group was lost before, it is selected anew and the events appear without a press on anything.
  test('for somebody who is no member it does not claim to be empty', async () => {
    await openAppAs('coach');
    await open('GroupSchedule', { info: { id: KICKERS } });
    await sees('You are no longer in this group.');
    await open('GroupPage', { groupId: KICKERS });
    await press(/^Join/);
    await back();
    await screen.findAllByText('Sunday 7-a-side');
  });
});

test('a listing that is switched off is not offered', async () => {
  await openAppAs('organiser');
  // The same record is switched on later, so nothing but its flag differs between the two visits.
  const listing = (await testServer.world()).listings.find(({ isActive }) => !isActive);
  await open('GroupTrainings', { groupId: EASTSIDE });
  await seesNo('Goalkeeping for beginners');
  await back();
  Object.assign(listing ?? {}, { isActive: true });
  await open('GroupTrainings', { groupId: EASTSIDE });
  await sees('Goalkeeping for beginners');
});

describe('join requests', () => {
  test('are not said to be none while they load, nor after a failure', async () => {
    await openAppAs('organiser');
    // The read is both held and made to fail: first the screen is looked at while it waits, then
    // the release lets the failure through.
    const read = testServer.hold('Requested');
    testServer.fail('Requested');
    await open('JoinRequests', { groupId: KICKERS });
    await seesNo('No join requests');
    read.release();
    await sees('Error in fetching join requests. Please try again later.');
    await press('OK');
    // With the alert gone, the screen must still not pass off a failed read as an empty list.
    await seesNo('No join requests');
    await press('Try again');
    await sees('Zoe Katz');
  });

  test("nobody is rejected before the admin is known, which can be tried again; a failure keeps the request; the last refusal doesn't close the screen", async () => {
    // Two reads fail: the list of the user's groups while the app opens, and the members of the
    // Kickers after that. The requests are then on show while the admin's own membership is
    // unknown.
    testServer.fail(/^GET .*\/users\/\d+\/groups\?/);
    await openAppAs('organiser');
    testServer.fail(new RegExp(`/users/\\d+/groups/${KICKERS}/members`));
    await open('JoinRequests', { groupId: KICKERS });
    await sees('Zoe Katz');
    expect(isEnabled('Reject Zoe Katz')).toBe(false);
    await sees('Your membership could not be loaded.');
    await press('Try again');

    // Without a count the failure hits a single call, so the second press on the same request goes
    // through.
    testServer.fail(/^DELETE/);
    await press('Reject Zoe Katz');
    await sees('Could not reject member. Please try again later.');
    await press('OK');
    await press('Reject Zoe Katz');
    await sees('No join requests');
    // Unlike the last acceptance, the last refusal leaves the screen open, with its count brought
    // down to 0.
    expect(await standsOn('JoinRequests')).toMatchObject({ joinRequestCount: 0 });
  });

  // Turns the player's membership of the Kickers into a second request beside Zoe's. Call it
  // before the group is opened, so that the admin finds two.
  async function addRequest() {
    const world = await testServer.world();
    Object.assign(membershipOf(world, KICKERS, memberIdOf(KICKERS, PLAYER)) ?? {}, { status: EMemberStatus.Requested });
  }

  test('two that are accepted in quick succession both count, and the last one closes the screen', async () => {
    await addRequest();
    await openAsAdminOf(KICKERS);
    await press(/^Join Requests/);
    await sees('Join Requests (2)');
    // The clicks follow each other without waiting, so the second comes before the first is
    // answered. If both worked from the count of 2, it would end at 1 and the screen would stay
    // open.
    for (const accept of screen.getAllByRole('button', { name: /^Accept / })) fireEvent.click(accept);
    await standsOn('GroupSettings');
  });

  // A status of undefined stands for a rejection, which removes the membership instead of changing
  // it.
  test.each([
    ['accepted', EMemberStatus.Enabled, /is already a member of this group/],
    ['rejected', undefined, /is no longer open/],
  ])('one that another admin has %s meanwhile is not rejected', async (_, status, told) => {
    await openAsAdminOf(KICKERS);
    await press(/^Join Requests/);
    await sees('Zoe Katz');
    // The change is made after the request is on show, so the admin presses a button that is out
    // of date.
    const world = await testServer.world();
    const membership = membershipOf(world, KICKERS, memberIdOf(KICKERS, ZOE));
    if (status) Object.assign(membership ?? {}, { status });
    else world.memberships = world.memberships.filter((known) => known !== membership);
    await press('Reject Zoe Katz');
    await sees(told);
    await press('OK');
    await sees('No join requests');
    // A DELETE would throw out a member who has just been accepted, so the app has to notice the
    // change before it sends one.
    expect(testServer.calls(/^DELETE/)).toEqual([]);
  });

  test('one whose answer is lost is accepted all the same', async () => {
    await openAsAdminOf(KICKERS);
    await press(/^Join Requests/);
    // The server carries out the change but its answer doesn't arrive, so the app can't take the
    // missing answer for a refusal.
    testServer.loseAnswer(/^PUT .*\/status/);
    await press('Accept Zoe Katz');
    await standsOn('GroupSettings');
  });

  test("a reload that started before an acceptance doesn't bring the request back", async () => {
    await addRequest();
    await openAsAdminOf(KICKERS);
    // The answer that is held back dates from before the acceptance and so still contains both
    // requests.
    const read = testServer.holdAnswer('Requested');
    await press(/^Join Requests/);
    await sees('Zoe Katz');
    await press('Accept Zoe Katz');
    await sees('Join Requests (1)');
    read.release();
    // The same text is expected again on purpose: the late answer has arrived by now and must not
    // raise the count to 2.
    await sees('Join Requests (1)');
  });
});

test('new permissions outlast a failed save, and change nothing else of the group', async () => {
  const stored = async () => (await testServer.world()).groups.find(({ id }) => id === EASTSIDE_U10);
  await openAsAdminOf(EASTSIDE_U10);
  // Another admin changes the group while this one looks at its settings.
  Object.assign((await stored()) ?? {}, { name: 'Eastside U10 Blue' });
  // A copy is needed because the world is changed in place; the object itself would take on the
  // new privacy, and the comparison at the end would prove nothing.
  const before = structuredClone(await stored());
  await press('Privacy');
  await standsOn('GroupPrivacy');
  // Nothing has been chosen yet, so there is nothing to save.
  expect(isEnabled('Save')).toBe(false);
  await press(/^Closed/);
  await press('Back');
  await sees('Discard this draft?');
  await press('Cancel');
  // One save fails. The second press sends the same choice again without "Closed" being pressed
  // anew, which shows that the form has kept it.
  testServer.fail(/^PUT .*\/clubs\//);
  await press('Save');
  await sees('Error in updating groups privacy. Please try again later.');
  await press('OK');
  await press('Save');
  await standsOn('GroupSettings');
  // The other admin's new name is part of the expected group. A save that sent back the group as
  // it was when the settings opened would undo it.
  expect(await stored()).toEqual({ ...before, groupPrivacy: EGroupPrivacy.Closed });
});

test('permissions that another admin changes meanwhile are no draft of whoever has only looked at them', async () => {
  const store = await openAsAdminOf(KICKERS);
  await press('Privacy');
  await sees('Discussion');
  Object.assign((await testServer.world()).groups.find(({ id }) => id === KICKERS) ?? {}, {
    groupPrivacy: EGroupPrivacy.Closed,
  });
  // The reload brings the other admin's choice into the open form. If the form compared its old
  // values with the new ones, going back would ask about a draft that nobody has made.
  act(() => void store.dispatch(action(REFRESH_SELECTED_GROUP_REQUEST)));
  await back();
  await standsOn('GroupSettings');
});

test('what was saved is shown even when the group cannot be read back, and the next save keeps it', async () => {
  await openAsAdminOf(KICKERS);
  await press('Privacy');
  await press(/^Closed/);
  // The first read belongs to the save.
  const [save, readBack] = [testServer.hold(/^PUT .*\/clubs\//), new RegExp(`^GET .*/groups/${KICKERS}$`)];
  await press('Save');
  // The failure may be set up no earlier than this. Once the PUT has reached the server, the read
  // that comes before it is over, and the failure hits the one that follows.
  await save.reached;
  testServer.fail(readBack);
  save.release();
  await standsOn('GroupSettings');
  await press('Privacy');
  // As the read back failed, the closed privacy shown here has to come from the save itself.
  expect(screen.getByRole('radio', { name: /^Closed/ }).getAttribute('aria-checked')).toBe('true');
  await back();
  await press('Topics');
  // The editor gets its save function through the route's params. Calling it directly hands over
  // exact ids without a press on each topic.
  const { onSave } = (await standsOn('CreateGroupStep3')) as { onSave: (ids: number[]) => void };
  await act(async () => onSave([100, 101, 102]));
  await allHeard();
  const group = (await testServer.world()).groups.find(({ id }) => id === KICKERS);
  // Topics and privacy are checked together: a second save based on the group as it was before the
  // first would bring back the old privacy.
  expect(group).toMatchObject({
    groupPrivacy: EGroupPrivacy.Closed,
    filters: { topics: [100, 101, 102].map((id) => ({ id })) },
  });
});

test('new topics outlast a failed save and a step back', async () => {
  await openAsAdminOf(KICKERS);
  await press('Topics');
  for (const topic of ['Tennis', 'Running', 'Fitness']) await press(topic);
  await press('Back');
  await sees('Discard this draft?');
  await press('Cancel');
  // The three topics are chosen once, before the step back and before the failure, so the second
  // save depends on the draft having survived both.
  testServer.fail(/^PUT .*\/clubs\//);
  await press('Save');
  await sees('Error in updating topics. Please try again later.');
  await press('OK');
  await press('Save');
  await standsOn('GroupSettings');
  const group = (await testServer.world()).groups.find(({ id }) => id === KICKERS);
  expect(group?.filters.topics.map(({ name }) => name)).toContain('Tennis');
});

test("the topics that the editor hands back become the group's", async () => {
  await openAsAdminOf(KICKERS);
  await press('Topics');
  const { onSave } = (await standsOn('CreateGroupStep3')) as { onSave: (ids: number[]) => void };
  const { groups } = await testServer.world();
  // Collects the topic ids used by the groups of the world, each one once even if several groups
  // share it.
  const ids = [...new Set(groups.flatMap(({ filters }) => filters.topics.map(({ id }) => id)))];
  await act(async () => onSave(ids));
  await back();
  await press('Topics');
  // Opening the editor again shows whether the saved topics have reached the group that the
  // settings work with.
  expect(await standsOn('CreateGroupStep3')).toMatchObject({ initialTopics: ids.map((id) => ({ id })) });
});

test('an own review outlasts a failed change, and a failed deletion is told', async () => {
  const options = 'Options for Burbank Futsal Nights';
  await openAppAs('coach');
  await open('MyReviews');
  await press(options);
  await press('Edit review');
  await type('What do you want to talk about', '  Better now. ');
  await press('Close');
  await sees('Are you sure you want to discard this draft?');
  // Staying on the page must keep the typed text, as the posts below send it without typing it
  // again.
  await press('Cancel');
  testServer.fail(/^PUT .*\/reviews/);
  await press('Post');
  await sees(FAILED);
  await seesNo('Review updated, thanks!');
  await press('Ok');
  await press('Post');
  await sees('Review updated, thanks!');
  await press('See my review');
  await standsOn('MyReviews');
  await sees('Better now.');

  // The whole path to a deletion: open the review's menu, choose the deletion and confirm it. It
  // is walked twice, first to a failure and then to an empty list.
  const remove = async () => {
    for (const button of [options, 'Delete review', 'Delete']) await press(button);
  };
  testServer.fail(/^DELETE/);
  await remove();
  await sees(FAILED);
  await press('Ok');
  await remove();
  await sees("You haven't reviewed any groups or coaches yet.");
});

test('a review that cannot be read is not written over, and an empty answer is told as a failure', async () => {
  const { reviews } = await testServer.world();
  // A single review is left and given to the player and the Kickers, so both screens below have
  // exactly this one to edit.
  reviews.splice(1);
  Object.assign(reviews[0] ?? {}, { groupId: KICKERS, userId: PLAYER });
  await openAppAs('player');
  await open('ReviewsHome');
  // The answer arrives, but empty. Opening the editor without the review would let a new text
  // replace one the user never saw, so the app has to stay where it is.
  testServer.answer(/^GET .*\/reviews\/\d+$/, null);
  await press(/^Edit Review, /);
  await sees(FAILED);
  await press('Ok');
  await standsOn('ReviewsHome');

  // Here the group's page can't tell whether the user has a review. It may offer neither writing
  // nor editing until a new try has found out.
  testServer.fail(/users\/\d+\/reviews/);
  await open('GroupReviews', { groupId: KICKERS });
  await sees('Your review could not be loaded.');
  await seesNo('Write a Review');
  await press('Try again');
  await press('Edit Review');
  await type('What do you want to talk about', 'Still the friendliest.');
  // An empty answer to a save doesn't confirm it, so it is told like any other failure.
  testServer.answer(/^PUT .*\/reviews/, null);
  await press('Post');
  await sees(FAILED);
});

/**
 * The end of the pattern keeps it to the group itself; calls below it, such as those for members
 * or reviews, don't match.
 */
const THE_KICKERS = new RegExp(`^GET .*/groups/${KICKERS}$`);

test.each<[string, () => Promise<void>, RegExp, RegExp]>([
  [
    'the reviews of a group',
    () => open('GroupReviews', { groupId: KICKERS }),
    /\/groups\/\d+\/reviews/,
    /^(Write a|Edit) Review$/,
  ],
  ['the page of a group', () => open('GroupPage', { groupId: KICKERS }), THE_KICKERS, /^Silver Lake Sunday Kickers$/],
])('what could not be read comes with the network: %s', async (_what, openPage, call, text) => {
  const { store } = await openAppAs('player');
  // Nine failures outlast repeated reads while the page opens. Those left over are cleared before
  // the refresh.
  testServer.fail(call, 500, '', 9);
  await openPage();
  await sees('Try again');
  testServer.clear();
  // The refresh is dispatched by hand, and "Try again" is never pressed: the page has to recover
  // by itself.
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await sees(text);
  await seesNo('Try again');
});

test('a group that was reviewed meanwhile offers to edit that review, not to write over it', async () => {
  const group = 'Silver Lake Sunday Kickers';
  const world = await testServer.world();
  // Without any reviews the row for the group offers to write one, which is where the test begins.
  world.reviews = [];
  await openAppAs('player');
  await open('ReviewsHome');
  await press(`Write Review, ${group}`);
  await press(await screen.findByRole('radio', { name: '4 of 5 stars' }));
  // The review is stored although its answer is lost, and the user is still led on to it instead
  // of being asked to post again.
  testServer.loseAnswer(/^POST .*\/reviews/);
  await press('Post');
  await press('See my review');
  await standsOn('MyReviews');

  // The row doesn't know of it yet.
  const rows = testServer.hold(/\/groups\/all\/reviews/);
  await back();
  await press(`Write Review, ${group}`);
  // The row still offers to write, as its reload is held, yet the editor must open with the four
  // stars given before. A blank one would replace them.
  expect(await standsOn('CreateReview')).toMatchObject({ edit: true, review: { point: 4 } });
  rows.release();
  await back();
  await press('Discard');
  await screen.findByRole('button', { name: `Edit Review, ${group}` });
});

test.each([
  ['the next page', [1, 2], 2],
  ['after a deletion the last page again, so that no row is skipped', [1], 1],
])('the end of a stored list asks for %s', async (_, ids, page) => {
  // Four items on two pages make two per page. With both of the first page held, page 2 comes
  // next. If one is deleted, the third item moves up to page 1, so asking for page 2 would miss
  // it; page 1 has to be read again.
  const lastPage = { pageNumber: 1, pageCount: 2, totalItemCount: 4, hasNextPage: true, isLastPage: false };
  const stored = { lastPage, readFirst: async () => {}, readNext: vi.fn(async () => {}) };
  const { result, rerender } = renderHook(
    (held) => useStoredList({}, { ...stored, items: held.map((id) => ({ id })) }),
    { initialProps: [1, 2] },
  );
  // The items change while the last page read stays the same, as after a deletion that is not
  // followed by a reload.
  await act(async () => rerender(ids));
  await act(async () => result.current.loadMore());
  expect(stored.readNext).toHaveBeenCalledExactlyOnceWith(page);
});

test('a failed list of e-mails still lets one be written, which outlasts a failure and goes out once', async () => {
  await openAsAdminOf(KICKERS);
  testServer.fail('/messages');
  await open('EmailList');
  await sees('Try again');
  await press('Send Email');
  await type('Subject', 'Rain');
  await type('Message', 'We play anyway.');
  // Subject and message are filled in, but without a recipient the e-mail can't go out.
  expect(isEnabled('Send')).toBe(false);
  await press(/^To:/);
  await type('Search', 'Nobody');
  await sees('No members found');
  // Neither the capitals nor the space at the end may keep the search from finding Leo Park.
  await type('Search', 'LEO ');
  await seesNo('Grace Kim');
  await press('Leo Park');
  // The second press must not close the draft too.
  pressTwice('Done');
  await standsOn('ComposeEmail');
  await press('Back');
  await sees('Discard Changes?');
  await press('Cancel');

  testServer.fail(/^POST .*\/messages/);
  await press('Send');
  await sees('Failed');
  await press('Ok');
  await seesNo('Failed');
  expect(field('Message').value).toBe('We play anyway.');
  const send = screen.getByRole('button', { name: 'Send' });
  // The button is kept in a variable so that the very same one is looked at after the success,
  // when it must not send a second time.
  await press(send);
  await sees('Success');
  expect(isEnabled(send)).toBe(false);
  // A press beside the dialog closes the e-mail too.
  await press('Close');
  // The e-mail appears in the list behind the draft, with the one recipient who was chosen.
  await sees('Recipients: 1');
});
