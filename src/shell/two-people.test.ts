/*
 * Checks that what one user leaves unfinished cannot reach the next user of the same store. Both
 * tests draw their cases from `writes`, which pairs a request with the call that it leads to. The
 * first test holds the answer to that call, signs out, signs in somebody else and then releases
 * it; state, requests and navigation must show no trace. The second lets the session be refused
 * during the request and expects a single dialog. No screens are rendered, so navigation and
 * alerts are mocks whose calls can be checked.
 */
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { COACH, ORGANISER, PARENT } from '@server/world/people';
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { SignInEmailRequest, SignOutRequest } from '@/auth/actions';
import * as boards from '@/boards/actions';
import * as chat from '@/chat/actions';
import { chatClientOf } from '@/chat/selectors';
import { MESSAGE } from '@/chat/testing/calls';
import { dispatchCancelEvent, dispatchCreateEvent } from '@/events/actions';
import { draft } from '@/events/testing/draft';
import { closeScreen, goBack, navigate, pop, popToTop } from '@/foundation/navigation/service';
import { handleAlert } from '@/foundation/reporting/alert';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import * as groups from '@/groups/actions';
import { addCardAction } from '@/payments/actions';
import { putUsersProfileAction } from '@/user/actions';
import { profileOf } from '@/user/selectors';
import { launchFor } from './testing/running-app';

vi.mock('@/foundation/navigation/service');
vi.mock('@/foundation/reporting/alert');

const LOS_ANGELES = 401;
const card = { cardNumber: '5555555555554444', expMonth: 12, expYear: 40, cvc: '123', name: 'MAYA TORRES' };
const maya = { firstName: 'Maya', lastName: 'Stone', gender: null, photo: null, locations: [], dateOfBirth: null };
const post = { subject: 'Ball found', message: 'Yellow, at the lower field.', photo: null, tags: [] };

/** What the first one does, and the call whose answer hangs. */
const writes: [what: string, call: RegExp, request: (postId: number) => Action][] = [
  ['a post', /^POST .*\/posts$/, () => boards.createPostAction(LOS_ANGELES, post)],
  ['a post, while it looks for others', /^GET .*\/posts/, () => boards.createPostAction(LOS_ANGELES, post)],
  [
    'a comment',
    /^POST .*\/comments$/,
    (postId) => boards.createPostCommentAction(LOS_ANGELES, postId, { message: 'Mine!', tags: [] }),
  ],
  ['a like', /^POST .*\/boards\/all\/posts\/\d+$/, (postId) => boards.likePostAction(LOS_ANGELES, postId, true)],
  ['a new event', /^POST .*\/events$/, () => dispatchCreateEvent(draft())],
  [
    'a cancelled event',
    /^DELETE .*\/events/,
    () => dispatchCancelEvent(1, 'cancel', KICKERS, memberIdOf(KICKERS, ORGANISER)),
  ],
  [
    'a group that is left',
    /^DELETE .*\/groups/,
    () =>
      action(groups.LEAVE_GROUP_REQUEST, {
        userId: ORGANISER,
        groupId: KICKERS,
        memberId: memberIdOf(KICKERS, ORGANISER),
      }),
  ],
  ['the profile', /^PUT .*\/profile$/, () => putUsersProfileAction(maya)],
  ['a card', /^POST .*\/cards/, () => addCardAction({ ...card, currency: 'usd', addressZip: '90026' })],
  ['a chat message', MESSAGE, () => chat.dispatchNavigatePrivateChat(PARENT, 'Hello!')],
  ['a new chat', /^POST .*\/channels?/, () => chat.dispatchCreateChannel([PARENT, COACH])],
];

// The requests change the server's data, so each case needs the sample data afresh.
beforeEach(() => testServer.reset());

test.each(writes)('%s that hangs at a sign-out does nothing to the next user', async (_what, call, requestFor) => {
  const { store, stop } = await launchFor('organiser');
  onTestFinished(stop);
  const isConnected = () => until(() => expect(chatClientOf(store.getState())).toBeTruthy());
  await isConnected();
  // The comment and the like need a post that exists on this board; the other requests ignore the
  // id.
  const request = requestFor((await testServer.world()).posts.find(({ boardId }) => boardId === LOS_ANGELES)?.id ?? 0);

  // Holds back the answer and not the request, so the sign-out happens after the call has reached
  // the server.
  const late = testServer.holdAnswer(call);
  store.dispatch(request);
  await late.reached;
  // Where such requests wait in line, this one is next.
  store.dispatch({ ...request });
  // Counting starts here, so the sign-out and the next sign-in may not navigate or raise an alert
  // either.
  vi.clearAllMocks();
  store.dispatch(SignOutRequest());
  await until(() => expect(profileOf(store.getState())).toBeNull());
  await allHeard();
  store.dispatch(SignInEmailRequest({ email: 'player@quorvel.test', password: 'quorvel1' }));
  // The chat connection is part of the second sign-in. Waiting for it keeps its state changes out
  // of the comparison below.
  await isConnected();
  await allHeard();

  // Kept as a reference: the combined reducers return the same object as long as no slice changes,
  // so `toBe` further down notices even a slice replaced by an equal copy.
  const before = store.getState();
  expect(before.common).toMatchObject({ pending: false, globalModal: { visible: false } });
  // Forgets the requests of the sign-in, so that the list checked after the release holds just
  // what the late answer caused.
  testServer.clear();
  late.release();
  await allHeard();
  expect(testServer.calls()).toEqual([]);
  expect(store.getState()).toBe(before);
  for (const tell of [closeScreen, goBack, navigate, pop, popToTop, handleAlert]) expect(tell).not.toHaveBeenCalled();

  // The abandoned request must not block its successors: the same action, sent by the new user,
  // has to reach the server.
  store.dispatch({ ...request });
  await until(() => expect(testServer.calls(call)).not.toEqual([]));
  await allHeard();
});

test.each(writes.filter(([what]) => !what.includes('chat')))(
  'whose session is refused at %s reads that, and nothing else',
  async (_what, _call, requestFor) => {
    const { store, stop } = await launchFor('organiser');
    onTestFinished(stop);
    await testServer.expireAccessTokens();
    await testServer.refuseRefreshTokens();
    vi.clearAllMocks();
    // The subscriber runs after every action while a dialog's text stays in the state, so a text
    // is added only when it differs from the last one. A second dialog with other words would make
    // the list longer and fail the test.
    const dialogs: unknown[] = [];
    store.subscribe(() => {
      const { text } = store.getState().common.globalModal;
      if (text && dialogs.at(-1) !== text) dialogs.push(text);
    });
    store.dispatch(requestFor(1));
    await until(() => expect(profileOf(store.getState())).toBeNull());
    await allHeard();
    expect(dialogs).toEqual(['Your session has ended. Please log in again.']);
    expect(handleAlert).not.toHaveBeenCalled();
  },
);
