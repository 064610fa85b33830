// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE, KICKERS } from '@server/world/groups';
import { act } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { EventService } from '@/events/service';
import { NAVIGATE_SCREEN_REQUEST } from '@/foundation/common/actions';
import { EEventType } from '@/foundation/enums';
import type { RouteName } from '@/foundation/navigation/routes';
import { jumpTo, navigate, popToTop, reset } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { dispatchSelectGroup } from '@/groups/actions';
import { GroupService } from '@/groups/service';
import { parseDeepLinkingURL } from '@/notifications/routing/app-links';
import {
  back,
  control,
  field,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from '../testing/open-app';

const QUESTION = /^Discard .*\?$/;
const TEXT = 'Two places are left for Sunday';

const ABOUT = { groupId: KICKERS, eventId: 202 };
const POST = { boardId: 401, postId: 501 };
const DISCUSSION = `/dashboard/${KICKERS}/discussions/4`;
/** A way back to an open page changes none of its parameters. */
const NONE = undefined as never;

type App = Awaited<ReturnType<typeof openAppAs>>;

/**
 * Dispatches the request for a push message, with its code as a string and its details as JSON
 * text. The async act lets React apply the updates that follow before the test goes on.
 */
const openPush = (app: App, notificationCode: number, details: object = {}) =>
  act(async () => {
    const notificationData = { id: '1', notificationCode: String(notificationCode), metaData: JSON.stringify(details) };
    app.store.dispatch(action(NAVIGATE_SCREEN_REQUEST, { notificationData }));
  });
/**
 * Only prepares the move: nothing happens until the returned function is called, hence the second
 * pair of brackets where a test calls it on the spot.
 */
const step = (move: () => void) => () => act(async () => move());

/**
 * The group is selected in the store before its page opens, so the e-mail draft is composed for a
 * selected group and has GroupHome below it.
 */
const openGroupHome = async ({ store }: App) => {
  await act(async () => store.dispatch(dispatchSelectGroup(KICKERS)));
  await open('GroupHome', { groupId: KICKERS });
};

/** Each opens a screen and types a text; they give its route and the field. */
const drafts = {
  post: async () => {
    await open('CreatePost');
    await type('Title*', TEXT);
    return { name: 'CreatePost', label: 'Title*' } as const;
  },
  email: async (app: App) => {
    await openGroupHome(app);
    await open('ComposeEmail');
    await type('Subject', TEXT);
    return { name: 'ComposeEmail', label: 'Subject' } as const;
  },
  review: async () => {
    await open('CreateReview', { groupId: KICKERS });
    await type('What do you want to talk about', TEXT);
    return { name: 'CreateReview', label: 'What do you want to talk about' } as const;
  },
  event: async () => {
    await open('CreateEventStepOne', { groupId: KICKERS, eventType: EEventType.PrivateEvent });
    await type('Title*', TEXT);
    return { name: 'CreateEventStepOne', label: 'Title*' } as const;
  },
  'edited event': async () => {
    const { id = 0 } = (await testServer.world()).events[0] ?? {};
    // Opened first so that EventPage lies below the editor; the last way out of this draft ends
    // there.
    await open('EventPage', { eventInfo: { id } });
    await open('EditEvent', { eventId: id, currentEvent: await EventService.getEventById(id) });
    await type('Event Title*', TEXT);
    return { name: 'EditEvent', label: 'Event Title*' } as const;
  },
  'edited group': async () => {
    await open('EditGroupInfo', { info: await GroupService.getGroupById(KICKERS) });
    await type('Description*', TEXT);
    return { name: 'EditGroupInfo', label: 'Description*' } as const;
  },
  profile: async () => {
    await open('EditProfile');
    await type('First Name', 'Leona');
    return { name: 'EditProfile', label: 'First Name' } as const;
  },
  comment: async () => {
    await open('EventComment', { eventId: ABOUT.eventId });
    await type('Add a comment', TEXT);
    return { name: 'EventComment', label: 'Add a comment' } as const;
  },
};

beforeEach(resetTestData);

const jumpToGroup = step(() => jumpTo('MyGroups', 'GroupHome', { groupId: KICKERS }));
/**
 * Takes the app only when called, because the tables below are built before a test has opened one.
 */
const pushAbout = (code: number, details?: object) => (app: App) => openPush(app, code, details);

/** The ways out of each draft, and where the last one leads. */
test.each<[keyof typeof drafts, Record<string, (app: App) => unknown>, RouteName]>([
  [
    'post',
    {
      cross: () => press('Close'),
      back,
      'new stack': step(() => reset(0, ['Main' as never])),
      'page of a tab': step(() => navigate('Explore')),
      'push message about a chat': pushAbout(2210),
      'jump to a tab': jumpToGroup,
    },
    'GroupHome',
  ],
  ['review', { cross: () => press('Close') }, 'HomeScreen'],
  ['email', { arrow: () => press('Back'), 'own tab': () => press(control(/^Groups/)) }, 'SelectGroupList'],
  [
    'event',
    { arrow: () => press('Back'), 'push message': pushAbout(1310, { groupId: KICKERS }) },
    'ManageGroupMembers',
  ],
  [
    'edited event',
    { arrow: () => press('Back'), 'first page': step(popToTop), 'page below': step(() => navigate('EventPage', NONE)) },
    'EventPage',
  ],
  ['edited group', { arrow: () => press('Back') }, 'HomeScreen'],
])('every way out of the %s asks first', async (what, ways, end) => {
  const app = await openAppAs('organiser');
  const { name, label } = await drafts[what](app);
  // All the ways are tried on one draft in one run. Each must ask, and after Cancel the screen and
  // the text must be as before, or the next way would start from the wrong place.
  for (const leave of Object.values(ways)) {
    await leave(app);
    await sees(QUESTION);
    await press('Cancel');
    await seesNo(QUESTION);
    await standsOn(name);
    expect(field(label).value).toBe(TEXT);
  }
  // Cancel has left the draft open, so the last way is taken once more, now confirmed. For the
  // event that is push message 1310, which has to end at ManageGroupMembers.
  await Object.values(ways).at(-1)?.(app);
  await sees(QUESTION);
  await press('Discard');
  await standsOn(end);
  await seesNo(QUESTION);
});

test.each<[keyof typeof drafts, Partial<Record<RouteName, (app: App) => unknown>>]>([
  ['post', { PostDetail: pushAbout(4110, POST), JoinRequests: pushAbout(1320, ABOUT) }],
  ['edited event', { EventPage: pushAbout(1210, ABOUT), Discussion: step(() => parseDeepLinkingURL(DISCUSSION)) }],
  ['email', { GroupHome: pushAbout(1330, ABOUT) }],
  ['comment', { PostDetail: pushAbout(4110, POST) }],
  ['edited group', { EditGroupInfo: step(() => parseDeepLinkingURL(`/dashboard/${EASTSIDE}/settings`)) }],
])('what comes from outside opens above the %s', async (what, openings) => {
  const app = await openAppAs('organiser');
  const { name, label } = await drafts[what](app);
  // Each opening must reach its route without a question, since nothing is discarded: one step
  // back finds the draft with its text, ready for the next opening.
  for (const [route, open] of Object.entries(openings)) {
    await open(app);
    await standsOn(route as RouteName);
    await back();
    await standsOn(name);
    expect(field(label).value).toBe(TEXT);
  }
});

test('the first page of a tab never opens above others, since it has no way back', async () => {
  const app = await openAppAs('organiser');
  await drafts.comment();
  // Push message 2210 leads to InBox, the screen on which the chat tab starts. The step back then
  // ends at HomeScreen and not at the comment, unlike the openings above, which return to the
  // draft.
  await openPush(app, 2210);
  await standsOn('InBox');
  await back();
  await standsOn('HomeScreen');
});

test('an open question about a draft closes nothing that was opened over it meanwhile', async () => {
  await openAppAs('player');
  await drafts.post();
  await press('Close');
  await sees(QUESTION);
  // The link arrives while the question is still up. Its Discard, pressed afterwards, must neither
  // close GroupPage nor drop the draft below, whose text is checked at the end.
  await act(async () => parseDeepLinkingURL(`/groups/${KICKERS}`));
  await standsOn('GroupPage');
  await press('Discard');
  await standsOn('GroupPage');
  await back();
  await standsOn('CreatePost');
  expect(field('Title*').value).toBe(TEXT);
});

test('a wizard keeps its steps, and asks once when it is left', async () => {
  await openAppAs('organiser');
  await open('CreateGroupStep1');
  await press('Next');
  await press(/Choose Privacy/);
  await press(/^Closed/);
  // Going back one step inside the wizard asks nothing, and the privacy chosen on the second step
  // is still there when Next opens it again.
  await back();
  await standsOn('CreateGroupStep1');
  await press('Next');
  await sees('Closed');
  await step(() => navigate('Explore'))();
  await sees(QUESTION);
  // One Discard has to do for both steps: a second question from the step below would still be
  // showing at the end.
  await press('Discard');
  await standsOn('Explore');
  await seesNo(QUESTION);
});

test('what a flow closes when it is done ends at the draft of another screen', async () => {
  await openAppAs('organiser');
  await drafts.post();
  await open('CreateGroupStep1');
  await press('Next');
  // The same call asks when it is made from the edited event itself. Here it starts in the wizard
  // above the draft, so it closes the wizard's steps and stops at CreatePost.
  await step(popToTop)();
  await standsOn('CreatePost');
  await seesNo(QUESTION);
});

interface Sending {
  status?: number;
  pushed: RouteName;
  message?: string;
  wayBack: RouteName[];
}
test.each<['profile' | 'review', string, Sending]>([
  [
    'profile',
    'stays open when that fails',
    { status: 500, pushed: 'PostDetail', message: 'Ok', wayBack: ['EditProfile'] },
  ],
  ['profile', 'closes when that is done', { pushed: 'EventPage', wayBack: ['HomeScreen'] }],
  [
    'review',
    'closes with the thanks',
    { pushed: 'EventPage', message: 'See my review', wayBack: ['EventPage', 'HomeScreen'] },
  ],
])('a %s that is being sent while a push message is tapped %s', async (what, _how, sending) => {
  const { status, pushed, message, wayBack } = sending;
  const app = await openAppAs('organiser');
  const { label } = await drafts[what]();
  const text = field(label).value;
  const write = /^(PUT .*\/profile|POST .*\/reviews)$/;
  // Holds the write at the server: reached resolves once it has arrived, and it gets no answer
  // until release. The push message is opened between the two, so the result comes in while
  // another screen covers the draft.
  const call = testServer.hold(write);
  if (status) testServer.fail(write, status);
  if (what === 'review') await press('5 of 5 stars');
  await press(what === 'review' ? 'Post' : 'Save');
  await call.reached;
  await (pushed === 'PostDetail' ? openPush(app, 4110, POST) : openPush(app, 1210, ABOUT));
  call.release();
  // The result must not pull the user off the pushed screen, whether it closes the draft below or
  // leaves it open.
  await standsOn(pushed);
  if (message) await press(message);
  // After a saved profile one step back goes from EventPage straight to HomeScreen, as the editor
  // between them is gone. After a failure it finds EditProfile again.
  for (const route of wayBack) {
    await back();
    await standsOn(route);
  }
  if (status) expect(field(label).value).toBe(text);
});
