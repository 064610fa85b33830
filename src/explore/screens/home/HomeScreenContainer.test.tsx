// @vitest-environment happy-dom
import { act, cleanup, screen, within } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { REGISTER_NOTIFICATIONS } from '@/auth/actions';
import { EventService } from '@/events/service';
import { ERole } from '@/foundation/enums';
import { onlyPage } from '@/foundation/http/paged-list';
import { navigationRef } from '@/foundation/navigation/router';
import type { RouteName } from '@/foundation/navigation/routes';
import { getCreateTip, getUserExpandedShown, setCreateTip } from '@/foundation/storage/hints';
import { getUserPostsTime, getUserTrainingTime } from '@/foundation/storage/last-checks';
import { type Action, action } from '@/foundation/store/actions';
import { DEHYDRATE_GROUP_STORE, UPDATE_GROUP_SUCCESS } from '@/groups/actions';
import type { GroupInfo } from '@/groups/records';
import { updateStripeAccount } from '@/payments/actions';
import type { ConnectedAccountInfo } from '@/payments/records';
import { back, open, openAppAs, pass, press, resetTestData, sees, standsOn, stopClock } from '@/shell/testing/open-app';
import * as user from '@/user/actions';
import type { ProfileInfo, TopicInfo } from '@/user/records';
import { UserService } from '@/user/service';

// Takes the page out of the mocked modules, so that these tests render the real one. Vitest moves
// this call above the imports.
vi.unmock('./HomeScreenContainer');

/**
 * One spy serves the whole file. The setup gives it a default answer, and a test that needs
 * another one must set it before it opens the page.
 */
const topics = vi.spyOn(UserService, 'getUserTopics');
const profileRead = (id = 2) => action(user.GET_PROFILE_SUCCESS, { payload: { profile: { id } as ProfileInfo } });
const onShow = () => navigationRef.getCurrentRoute();
const activeTab = () => screen.getByRole('tab', { name: /Events|Posts|Training/, selected: true }).textContent;
/** The tab with its mark, which its name tells of. */
const isMarked = (name: string) => {
  // The pattern accepts the plain name as well as the name with ", new", so "Posts" finds its tab
  // whether or not it is marked.
  const tab = within(screen.getByRole('tab', { name: new RegExp(`^${name}(, new)?$`) }));
  return tab.queryByTestId('new-mark') !== null;
};

/** The player's home page, on a clock that the test moves. */
async function openHome(...state: Action[]) {
  // The given actions are dispatched after the app has opened, so they go on top of what the start
  // has put into the store.
  const { store, sent } = await openAppAs('player');
  const put = (given: Action) => act(() => void store.dispatch(given));
  for (const given of state) put(given);
  // Counts all registrations since the app was opened, so the number grows within a test.
  return { store, put, registrations: () => sent(REGISTER_NOTIFICATIONS).length };
}

// The clock is stopped before a page opens, so its timers move by pass alone. Resetting the topics
// spy also clears its count of calls. The default of one topic keeps the announcement away from
// tests that are not about it.
beforeEach(async () => {
  await resetTestData();
  stopClock();
  vi.spyOn(EventService, 'getEventsByUserId').mockResolvedValue(onlyPage([]));
  topics.mockReset().mockResolvedValue([{ id: 1 } as TopicInfo]);
});

const newPosts = action(user.GET_USER_UNREAD_POSTS_SUCCESS, { exists: true });
const newTrainings = action(user.GET_USER_UNREAD_TRAINING_SUCCESS, { exists: true });

test.each([
  ['Posts', 'Training', getUserPostsTime],
  ['Training', 'Posts', getUserTrainingTime],
])('a second after "%s" is chosen it counts as visited', async (tab, other, lastVisit) => {
  await openHome(newPosts, newTrainings);
  await press(`${tab}, new`);
  expect(screen.queryByText('Your groups')).toBeNull();
  // One millisecond short of the second, the mark is still there and no visit is stored; the next
  // one changes both. As the clock stands still, the stored time can be compared with the present
  // to the millisecond.
  await pass(999);
  expect([isMarked(tab), await lastVisit()]).toEqual([true, null]);
  await pass(1);
  expect([isMarked(tab), await lastVisit()]).toEqual([false, new Date().toISOString()]);
  expect(isMarked(other)).toBe(true);
});

test('a tab that the route asks for is shown, each time, and is no visit', async () => {
  await openHome(newPosts);
  // The second round asks for the same tab with the same parameter after the user has moved to
  // Events. A page that reacted to a changed value alone would stay on Events.
  for (let time = 0; time < 2; time++) {
    await press('Events');
    await open('HomeScreen', { activeTab: 'posts' });
    expect(activeTab()).toBe('Posts');
  }
  // Posts is on show for the full second, yet keeps its mark: a visit needs the user's own choice
  // of the tab.
  await pass(1000);
  expect([isMarked('Posts'), await getUserPostsTime()]).toEqual([true, null]);
});

test('the phone is registered for push messages five seconds after each reading of the profile', async () => {
  const { put, registrations } = await openHome();
  await pass(4999);
  expect(registrations()).toBe(0);
  // A second reading at 4999 ms does not restart the first countdown. The first registration comes
  // at 5000 ms and the second at 4999 + 5000 = 9999 ms.
  put(profileRead());
  await pass(1);
  expect(registrations()).toBe(1);
  await pass(4999);
  expect(registrations()).toBe(2);
});

test('nothing that was waiting at a sign-out acts for the next user', async () => {
  const { put, registrations } = await openHome(newPosts);
  await press('Posts, new');
  await pass(500);
  // At 500 ms both the visit (due at 1000) and the registration (due at 5000) are pending, and the
  // sign-out must drop them. The next profile is read at 500, so its own registration is due at
  // 5500, and the test stops at 5499. The mark is set anew, so a leftover visit would show by
  // clearing it.
  put(action(user.DEHYDRATE_USER_STORE));
  put(profileRead(3));
  put(newPosts);
  await pass(4999);
  expect([isMarked('Posts'), await getUserPostsTime(), registrations()]).toEqual([true, null, 0]);
});

// With nothing stored the count starts at zero, so the first closing stores 1. After two closings
// the tip is shown a last time, and closing it stores 3, the limit.
test.each([
  [null, 1],
  [2, 3],
])('the tip shows after %s closings, and counts the next one', async (before, after) => {
  if (before) await setCreateTip(before);
  await openHome();
  await press('Close');
  expect(screen.queryByText(/^Note: To create/)).toBeNull();
  expect(await getCreateTip()).toBe(after);
});

test('a tip that was closed three times stays away', async () => {
  await setCreateTip(3);
  await openHome();
  expect(screen.queryByText(/^Note: To create/)).toBeNull();
});

test('a user without topics sees the announcement once', async () => {
  topics.mockResolvedValue([]);
  await openHome();
  expect(onShow()?.name).toBe('QuorvelExpanding');
  await back();
  expect(onShow()?.name).toBe('HomeScreen');

  // Unmounts the app but keeps the storage, as after a restart. The topics are not even requested
  // the second time, hence the single call.
  cleanup();
  await openHome();
  expect(onShow()?.name).toBe('HomeScreen');
  expect(topics).toHaveBeenCalledTimes(1);
});

// A failed request counts like having topics: no announcement, and nothing is stored, so the
// question stays open for the next start.
test.each([
  ['has topics', () => {}],
  ['cannot be asked for them', () => topics.mockRejectedValue(new Error('Network Error'))],
])('who %s sees no announcement, and is asked again next time', async (_who, prepare) => {
  prepare();
  await openHome();
  expect([onShow()?.name, await getUserExpandedShown()]).toEqual(['HomeScreen', null]);
});

test('the announcement waits until the user is back from another page', async () => {
  // The empty answer takes 100 ms, which leaves time to move to another page before it arrives.
  // While that page is on show nothing may be stored, or the announcement would be lost.
  topics.mockImplementation(() => new Promise((answer) => setTimeout(answer, 100, [])));
  await openHome();
  await open('EventPage', { eventInfo: { id: 42 } });
  await pass(100);
  expect([onShow()?.name, await getUserExpandedShown()]).toEqual(['EventPage', null]);
  await back();
  expect(onShow()?.name).toBe('QuorvelExpanding');
});

const inGroupAs = (role: ERole) =>
  action(UPDATE_GROUP_SUCCESS, { groups: [{ id: 1, members: [{ roles: [role] }] }] as GroupInfo[] });
const payout = updateStripeAccount({} as ConnectedAccountInfo);
const toTraining = { name: 'ChooseGroup', params: { navigateTo: 'CreateTrainingStep1', navigateParams: {} } };
const toEvent = {
  name: 'ChooseGroup',
  params: { navigateTo: 'ChooseEventType', navigateParams: { isPrivate: false, enableTypes: ['event', 'pickup'] } },
};

// The last two rows put no payout account in the store and are still led on, because it is asked
// of group admins alone. With the group store emptied, nobody is known to be an admin.
test.each([
  ['Event', 'an admin without a payout account', [inGroupAs(ERole.Admin)], toEvent],
  ['Post', 'anybody', [], { name: 'CreatePost' }],
  ['List Training', 'an admin with a payout account', [inGroupAs(ERole.Admin), payout], toTraining],
  ['List Training', 'a plain member', [inGroupAs(ERole.Membership)], toTraining],
  ['List Training', 'somebody whose groups are not read yet', [action(DEHYDRATE_GROUP_STORE)], toTraining],
])('"%s" of the plus button leads %s on', async (row, _who, state, route) => {
  await openHome(...state);
  await press('Create');
  await press(new RegExp(`^${row}`));
  await standsOn(route.name as RouteName);
  expect(onShow()).toMatchObject(route);
});

// The first column names the callback of the dialog that is called. Declining does not end the
// flow: it leads on to the training without an account.
test.each([
  ['onPress', { name: 'AddPayout' }],
  ['onCancel', toTraining],
] as const)('an admin without a payout account is asked for one before a training: %s', async (answer, route) => {
  const { store } = await openHome(inGroupAs(ERole.Admin));
  await press('Create');
  await press(/^List Training/);
  await pass(500);
  await sees('Set up a payout method');
  const dialog = store.getState().common.globalModal;
  // The home page is still on show here, so the flow waits for the answer before it navigates.
  expect([dialog.headerText, onShow()?.name]).toEqual(['Set up a payout method', 'HomeScreen']);
  act(() => dialog[answer]?.());
  expect(onShow()).toMatchObject(route);
});
