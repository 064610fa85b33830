// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type InAppNoticeInfo, type PushMessageData, SHOW_NOTIFICATION } from '@/foundation/common/actions';
import { RequestFailure } from '@/foundation/http/failure';
import { navigationRef } from '@/foundation/navigation/router';
import { goBack, navigate } from '@/foundation/navigation/service';
import { ErrorReporter } from '@/foundation/reporting/error-reporter';
import { getWebURL } from '@/foundation/settings';
import { clearRedirectRoute, getRedirectroute } from '@/foundation/storage/redirect-route';
import { cacheAuthAsync, clearAuthTokens } from '@/foundation/storage/tokens';
import { action } from '@/foundation/store/actions';
import type { GroupInfo } from '@/groups/records';
import { GroupService } from '@/groups/service';
import { AppNavigator } from '@/shell/navigation/AppNavigator';
import { rootReducer } from '@/shell/store';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { NotificationCurtain } from '../banner/NotificationCurtain';
import type { NotificationInfo, NotificationMetaInfo } from '../records';
import { NotificationService } from '../service';
import { parseDeepLinkingURL } from './app-links';
import { parsePushNotificationData } from './push-messages';
import { parseNotificationData } from './taps';
import { checkDeeplinkUrl, convertDeeplinkUrl } from './web-links';

// Every screen renders as nothing, so these tests look at routes and parameters alone.
vi.mock('@/shell/navigation/LazyScreen', () => ({ LazyScreen: () => null }));
const check = vi.spyOn(NotificationService, 'checkNotification');
const report = vi.spyOn(ErrorReporter, 'captureMessage');

/** The app's navigators with all their routes. No flow runs. */
async function openApp({ isSignedIn = true } = {}) {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  // Tokens are kept outside the store, so a new store alone would not sign out the user of the
  // test before.
  await clearAuthTokens();
  if (isSignedIn) {
    // Long expired: the first call of the back end refreshes it.
    await cacheAuthAsync({ access_token: 'token', expires_in: -3600 });
    // Signing in has two halves: push messages look for the cached token, while the navigators
    // show the tabs once there is a profile.
    store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: { id: 2 } as ProfileInfo } }));
  }
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <AppNavigator />
        <NotificationCurtain />
      </SafeAreaProvider>
    </Provider>,
  );
  return store;
}

/** The route on show, with its parameters. */
function onShow() {
  const { name, params } = navigationRef.getCurrentRoute() ?? {};
  // Empty parameters are left out, so a route without any compares equal to its bare name.
  return params && Object.keys(params).length ? [name, params] : [name];
}
const back = () => {
  act(goBack);
  return onShow();
};
/**
 * Moving the clock inside `act` lets the navigators render what a timer has opened before the
 * route is read.
 */
const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms));

/**
 * Where a signed-in user starts. It also serves as the expected route wherever nothing should
 * open.
 */
const HOME = ['HomeScreen', { activeTab: 'events' }];
const eventPage = (id: number) => ['EventPage', { eventInfo: { id } }];

beforeEach(() => {
  vi.useFakeTimers();
  // The library warns of a tab and a screen that share their name.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  // The reset drops the calls of the test before. The resolved value then stands in for the back
  // end, so marking as read succeeds unless a test says otherwise.
  check.mockReset().mockResolvedValue(true);
  report.mockReset();
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// A trailing slash and a query do not change the target, escapes are decoded ("%20" becomes a
// space), and an address inside the `url` parameter is opened in place of its wrapper. The
// discussion id arrives as a number, the coach id as text. In the last row "1e3" is not made of
// digits alone, so it is no id, although `Number` would read it as 1000.
test.each([
  ['/explore', ['Explore']],
  ['/create-a-free-group', ['CreateGroupStepOne']],
  ['/create-group', ['CreateGroupStep1']],
  ['/events/42', eventPage(42)],
  ['/redirectapp/events/42/?from=mail', eventPage(42)],
  ['/reds/events/42', eventPage(42)],
  ['/reds/experiences/dribbling%20101', ['CoachPage', { groupSlug: 'reds', coachSlug: 'dribbling 101' }]],
  ['/reds/discussion/7', ['Discussion', { groupInfo: { id: 'reds' }, discussionId: 7 }]],
  ['/board/5/31', ['PostDetail', { boardId: 5, postId: 31 }]],
  ['/coaches/9', ['ManageCoaching', { coachId: '9', groupId: '' }]],
  ['/groups/reds', ['GroupPage', { groupSlug: 'reds' }]],
  ['/Apps?url=https%3A%2F%2Fwww.quorvel.test%2Fevents%2F42', eventPage(42)],
  ['/soccer-clubs-and-leagues', ['WebBrowser', { uri: `${getWebURL()}/soccer-clubs-and-leagues` }]],
  // A known address that opens nothing.
  ['/events/1e3', HOME],
])('the web address %s opens its screen after a second', async (path, expected) => {
  await openApp();
  const address = `https://www.quorvel.test${path}`;
  expect(checkDeeplinkUrl(address)).toBe(true);
  convertDeeplinkUrl(address);
  // One millisecond short of the pause nothing may have opened yet, which pins the delay to
  // exactly 1000 ms.
  await pass(999);
  expect(onShow()).toEqual(HOME);
  await pass(1);
  expect(onShow()).toEqual(expected);
});

/**
 * Called inside the rows' functions and not in the table itself, so that no rejected promise
 * exists before somebody handles it.
 */
const refused = (status: number) => Promise.reject(new RequestFailure('', { response: { status } as never }));
const groupPage = ['GroupPage', { groupSlug: 'reds' }];
const sitePage = ['WebBrowser', { uri: `${getWebURL()}/reds` }];

// One word may name a group or a page of the site, so the answer for the group decides. A 404, a
// 400 and an empty answer all mean that there is no such group. A 500 says nothing either way, so
// the group page is chosen.
test.each([
  ['a group', async () => ({ slug: 'reds' }), groupPage],
  ['another page of the site', () => refused(404), sitePage],
  ['another page, also when the back end takes its name for a bad id', () => refused(400), sitePage],
  ['another page, also when the answer is empty', async () => null, sitePage],
  ['what nobody can tell, which the group page offers to load again', () => refused(500), groupPage],
])('an address of one word opens %s', async (_name, answer, expected) => {
  const read = vi.spyOn(GroupService, 'getGroupById').mockImplementation(answer as () => Promise<GroupInfo>);
  await openApp();
  convertDeeplinkUrl(`${getWebURL()}/reds`);
  await pass(1000);
  expect(onShow()).toEqual(expected);
  read.mockRestore();
});

// Each address fails for its own reason: another host, another scheme, no path, an unknown page,
// an escape that is cut off in the middle of a character, and a path without a host.
test.each([
  'https://elsewhere.test/reds',
  'quorvel://oauth/reds',
  'https://www.quorvel.test',
  'https://www.quorvel.test/tournaments/9',
  'https://www.quorvel.test/events/%E0%A4',
  '/events/12',
])('%s is no web address of the app', (address) => expect(checkDeeplinkUrl(address)).toBe(false));

/**
 * In turn: an unknown word, an id with a sign, no id, a post page without its post, and a full
 * address. Split at its slashes, the last one has nothing between the first two, so it names no
 * screen.
 */
const LEADING_NOWHERE = ['/tournaments/9', '/events/-3', '/events', '/boards/5/posts', 'https://x.test/events/9'];

test.each([
  ['/users/3', ['ViewPlayerInfo', { userId: 3 }]],
  ['/editprofile', ['EditProfile']],
  ['/groups/17', ['GroupPage', { groupId: 17 }]],
  ['/tryouts/9', eventPage(9)],
  ['/boards/5/posts/31', ['PostDetail', { boardId: 5, postId: 31 }]],
  ['/boards/5/create', ['CreatePost']],
  ['/dashboard/8/pending-request', ['JoinRequests', { groupId: 8 }]],
  ['/dashboard/8/schedules', ['GroupSchedule', { info: { id: 8 } }]],
  ['/dashboard/8/discussions/4', ['Discussion', { groupInfo: { id: 8 }, discussionId: 4 }]],
  ['/payments/received/all/12', ['EventTransactions', { eventId: 12 }]],
  ['/payments/paid', ['TransactionHistory', { chosen: 'paid' }]],
  ['/payments/payout', ['PayoutAccount']],
  ...LEADING_NOWHERE.map((path): [string, unknown[]] => [path, HOME]),
])('the path %s inside the app opens its screen at once', async (path, expected) => {
  await openApp();
  // No time passes between the call and the check, so a pause before any of these screens would
  // fail here.
  act(() => parseDeepLinkingURL(path));
  expect(onShow()).toEqual(expected);
});

const GROUP_HOME = ['GroupHome', { groupId: 8 }];

test("the link to a group's members opens the group first, so that its own members show", async () => {
  await openApp();
  parseDeepLinkingURL('/dashboard/8/members');
  const seen = [];
  // The checks fall at 1000, 1300 and 2000 ms: first the tab's own list is on show, then the
  // group's home, and after the second pause the members.
  for (const ms of [1000, 300, 700]) {
    await pass(ms);
    seen.push(onShow());
  }
  expect(seen).toEqual([['SelectGroupList'], GROUP_HOME, ['ManageGroupMembers', { currentGroup: { id: 8 } }]]);
  expect(back()).toEqual(GROUP_HOME);
});

/**
 * The ids differ from one another and from `TARGET`, so an expected route shows which field its id
 * was taken from.
 */
const DETAILS = { groupId: 8, discussionId: 4, eventId: 12, boardId: 5, postId: 31, commentId: 6 };
const TARGET = 7;

/**
 * Waits for the routing itself and then for 300 ms more, since some targets open a second screen a
 * little after the first.
 */
const follow = async (routing: Promise<void>) => {
  await act(() => routing);
  await pass(300);
};

/** In a push message every value is a text. */
const push = (code: number, details?: NotificationMetaInfo, more?: PushMessageData) =>
  follow(
    parsePushNotificationData({
      id: '55',
      notificationCode: String(code),
      notificationTargetId: String(TARGET),
      metaData: details && JSON.stringify(details),
      ...more,
    }),
  );

/**
 * A notification of the list carries numbers and an object where a push message carries texts, and
 * both must lead to the same place.
 */
const tap = (notificationCode: number, metaData?: NotificationMetaInfo) =>
  follow(parseNotificationData({ notificationCode, notificationTargetId: TARGET, metaData } as NotificationInfo));

const MEMBERS = ['ManageGroupMembers', { currentGroup: { id: 8 } }];
const POST = ['PostDetail', { boardId: 5, postId: 31 }];

// Most codes take their ids from the details. 3140, 1610, 1710 and 1810 use the notification's own
// target instead, which is why 7 appears there. The last row holds codes that open nothing.
test.each<[number[], unknown[]]>([
  [[1110], ['EditProfile']],
  [
    [1120, 1130, 1140, 3210, 3220, 3230, 3240],
    ['Discussion', { groupInfo: { id: 8 }, discussionId: 4 }],
  ],
  [[1150, 1160, 1210, 1220, 1230, 1240, 1260, 1510, 3110, 3120, 3130, 3160, 3170, 3180, 3190], eventPage(12)],
  [[3140], eventPage(TARGET)],
  [[1270, 1330, 1410, 3150], GROUP_HOME],
  [[1310], MEMBERS],
  [[1320], ['JoinRequests', { groupId: 8 }]],
  [
    [1520, 1540],
    ['EventTransactions', { eventId: 12 }],
  ],
  [[1530], ['TransactionHistory', { chosen: 'paid' }]],
  [[1550, 1560, 1570], ['PayoutAccount']],
  [
    [1610, 1710, 1810],
    ['GroupHome', { groupId: TARGET }],
  ],
  [[2110, 2210], ['InBox']],
  [[4110, 4120, 4140], POST],
  [
    [4130, 4150],
    ['PostDetail', { boardId: 5, postId: 31, commentId: 6 }],
  ],
  [[1250, 1820, 9999], HOME],
])('the codes %j open their screen, and so does a push message', async (codes, expected) => {
  await openApp();
  // The first code of a row is tried as a push message too, and then each code as a tap in the
  // list.
  const opens = [() => push(codes[0] ?? 0, DETAILS), ...codes.map((code) => () => tap(code, DETAILS))];
  for (const open of opens) {
    // Back to the start each time, or the screen of the code before could pass for the result of
    // this one.
    act(() => navigate('HomeScreen'));
    await open();
    expect(onShow()).toEqual(expected);
  }
});

// The three run one after another in the same app, so a `memberId` left over from the one before
// would show. `toEqual` treats an undefined `memberId` like a missing one.
test('a notification about one of the family opens the event for that one, and the next one for its own', async () => {
  await openApp();
  for (const [open, memberId] of [
    [push, 31],
    [tap, 32],
    [push, undefined],
  ] as const) {
    await open(3120, { eventId: 12, memberId });
    expect(onShow()).toEqual(['EventPage', { eventInfo: { id: 12, memberId } }]);
  }
});

// A pushed post opens in the notification tab, above its list. A tapped one opens above whatever
// was on show, here the home screen. Members have their group below them in both cases.
test.each([
  ['a post of a push message', push, 4110, POST, ['Notifications']],
  ['a post of the list', tap, 4110, POST, HOME],
  ['the members of a push message', push, 1310, MEMBERS, GROUP_HOME],
  ['the members of the list', tap, 1310, MEMBERS, GROUP_HOME],
])('the way back from %s', async (_name, open, code, expected, below) => {
  await openApp();
  await open(code, DETAILS);
  expect(onShow()).toEqual(expected);
  expect(back()).toEqual(below);
});

test("a notification about an event's payments does not leave another product's on show", async () => {
  await openApp();
  // The same route is already open with a `productId`. The new parameters must replace the old
  // ones, for merged ones would still hold the product.
  act(() => navigate('EventTransactions', { productId: 3 }));
  await push(1520, DETAILS);
  expect(onShow()).toEqual(['EventTransactions', { eventId: 12 }]);
});

test('a link that is no text opens nothing', async () => {
  await openApp();
  // The cast gets a number past the type check, as data from outside could at run time. Without
  // the check for a string, `split` would throw.
  parseDeepLinkingURL(12 as never);
  expect(onShow()).toEqual(HOME);
});

// Code 1110 alone opens the profile editor, so any other screen shows that the link was used.
test('the link in the details wins over the code', async () => {
  await openApp();
  await push(1110, { url: '/events/3' });
  expect(onShow()).toEqual(eventPage(3));
  await tap(1110, { url: '/dashboard/8/schedules' });
  expect(onShow()).toEqual(['GroupSchedule', { info: { id: 8 } }]);
});

// Code 9999 opens no screen, which leaves the marking alone to be checked. `more` is spread last,
// so `id: undefined` removes the default id of 55. "checkAll" is not made of digits, so it never
// reaches the service and is reported like a missing id. Damaged details do not keep 55 from being
// marked.
test.each([
  ['an id', { id: '55' }, [[55]], 0],
  ['an id that would mark everything', { id: 'checkAll' }, [], 1],
  ['no id', { id: undefined }, [], 1],
  ['an id, but damaged details', { metaData: '{' }, [], 0],
])('a push message with %s is marked as read or reported', async (_name, more, checked, reports) => {
  await openApp();
  await push(9999, undefined, more);
  expect(check.mock.calls).toEqual(checked);
  expect(report.mock.calls).toEqual(reports ? [['Missing notification id - 9999']] : []);
});

// What is stored is the route's name, a dash and its parameters as JSON. The link row takes its
// event from the path, whatever the code. Nothing is stored for 3150, which is not among the codes
// kept for after the sign-in, nor for an id that is not made of digits.
test.each([
  ['an event', 3110, { eventId: 42 }, 'EventPage-{"eventInfo":{"id":42}}'],
  [
    'an event, for one of the family',
    3110,
    { eventId: 42, memberId: 31 },
    'EventPage-{"eventInfo":{"id":42,"memberId":31}}',
  ],
  ['a link to an event', 1110, { url: '/events/12' }, 'EventPage-{"eventInfo":{"id":12}}'],
  ['a cancelled event', 3150, { eventId: 42 }, null],
  ['an event whose id would change the stored route', 3110, { eventId: '1},"x":{' }, null],
])('a signed-out user signs in first, and then sees %s', async (_name, code, details, stored) => {
  // The stored route outlives a test, so an older one could otherwise turn up where null is
  // expected.
  await clearRedirectRoute();
  await openApp({ isSignedIn: false });
  await push(code, details);
  expect(onShow()).toEqual(['SignIn']);
  expect(await getRedirectroute()).toBe(stored);
  // Marking as read is left out for a signed-out user, even though the message has a valid id.
  expect(check).not.toHaveBeenCalled();
});

// The first row has a link and a code that lead to different screens, which shows that the link
// comes first.
test.each<[string, InAppNoticeInfo, unknown[]]>([
  ['its link', { linkUrl: '/events/12', notificationCode: '1110' }, eventPage(12)],
  ['its code', { notificationCode: '1110' }, ['EditProfile']],
])('a tap on the banner follows %s and hides it at once', async (_name, data, expected) => {
  const store = await openApp();
  act(() => void store.dispatch(action(SHOW_NOTIFICATION, { data })));
  fireEvent.click(screen.getByText("You've got a notification."));
  // Read straight after the click, with no time passed, so the banner cannot be waiting for the
  // screen to open.
  expect(store.getState().common.showNotification).toBe(false);
  // Moves the clock by nothing, but lets pending promises and timers without a delay finish before
  // the route is read.
  await pass(0);
  expect(onShow()).toEqual(expected);
});
