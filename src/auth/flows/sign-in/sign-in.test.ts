import { makeExternalToken } from '@server/identity/external-token';
import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { APP_FORCE_REFRESH_REQUEST, closeGlobalConfirmModal } from '@/foundation/common/actions';
import { EUserLocation } from '@/foundation/enums';
import { signInAs } from '@/foundation/http/testing/calls';
import { navigate, navigateWhenAvailable, reset } from '@/foundation/navigation/service';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { getRedirectroute, redirectRouteText, setRedirectRoute } from '@/foundation/storage/redirect-route';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { clearAuthTokens, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { ERROR_EMAIL_ALREADY_EXISTS, REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { facebookLogin } from '@/platform/facebook-login';
import { PlayServicesMissing } from '@/platform/google-sign-in';
import { createAppStore } from '@/shell/store';
import {
  EMAIL_INVALID_ERROR,
  SignInEmailRequest,
  SignInFacebookRequest,
  SignInGoogleRequest,
  SignUpEmailRequest,
  signInAppleRequestAction,
} from '../../actions';
import { googleSignIn } from '../../outside-logins';

vi.mock('@/foundation/navigation/service', () => ({
  navigate: vi.fn(),
  navigateWhenAvailable: vi.fn(),
  reset: vi.fn(),
  whenNavigable: () => Promise.resolve(),
}));

const MEMBER = 'player@quorvel.test';
const PASSWORD = 'quorvel1';
const GRANT = '/connect/token';

let app: ReturnType<typeof createAppStore>;
const state = () => app.store.getState();

/** Resolves when no spinner is left. */
async function send(...actions: Action[]) {
  for (const one of actions) app.store.dispatch(one);
  expect(state().common.pending).toBe(true);
  await until(() => expect(state().common).toMatchObject({ pending: false, pendingCount: 0 }));
}

beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
  await setCurrentSignupStage(null);
  app = createAppStore();
  await until(() => expect(state().chat.chatInitialized).toBe(true));
});
afterEach(() => {
  app.stop();
  vi.clearAllMocks();
  vi.restoreAllMocks();
});

test('the right password opens the app, and a second tap changes nothing', async () => {
  const tap = SignInEmailRequest({ email: MEMBER, password: PASSWORD });
  await send(tap, tap);
  expect(state()).toMatchObject({
    auth: { isAuthenticated: true, error: null },
    user: { profile: { email: MEMBER } },
    ui: { common: { userReady: true } },
  });
  expect(testServer.calls(GRANT)).toHaveLength(1);
  await until(() => expect(state().common.userNotificationCount).toBeGreaterThan(0));
});

test('"Log in" pressed again while the profile is read lets nobody else in', async () => {
  const tap = SignInEmailRequest({ email: MEMBER, password: PASSWORD });
  const seen = new Set();
  app.store.subscribe(() => state().user.profile && seen.add(state().user.profile?.email));
  const profile = testServer.holdAnswer('/users/current');
  app.store.dispatch(tap);
  await profile.reached;
  await send(tap);
  profile.release();
  expect([...seen]).toEqual([MEMBER]);
});

test('a session that is still stored ends, and the sign-in goes on', async () => {
  await signInAs('organiser');
  await send(SignInEmailRequest({ email: MEMBER, password: PASSWORD }));
  expect(state().user.profile).toMatchObject({ email: MEMBER });
});

test('a wrong password is told under the field', async () => {
  await send(SignInEmailRequest({ email: MEMBER, password: 'quorvel2' }));
  expect(state()).toMatchObject({
    auth: { isAuthenticated: false, error: EMAIL_INVALID_ERROR },
    common: { globalModal: { visible: false } },
  });
});

test.each([
  [400, { error: 'invalid_grant' }, false],
  [400, { error: 'invalid_grant', error_description: 'account_locked_out' }, true],
  [400, { error: 'invalid_client' }, true],
  [401, { error: 'invalid_client' }, true],
])('a log-in refused with %i and %j never ends in silence', async (status, body, isInDialog) => {
  testServer.fail(GRANT, status, body);
  await send(SignInEmailRequest({ email: MEMBER, password: PASSWORD }));
  expect(state()).toMatchObject({
    auth: { error: isInDialog ? null : EMAIL_INVALID_ERROR },
    common: { globalModal: { visible: isInDialog } },
  });
});

test('after too many wrong passwords one is asked to wait', async () => {
  for (let tries = 0; tries <= 10; tries++) await send(SignInEmailRequest({ email: MEMBER, password: 'quorvel2' }));
  expect(state().common.globalModal.text).toMatch(/again in a few minutes/);
});

test('a server that fails is told in a dialog, and no password gets into the store', async () => {
  testServer.fail(GRANT, 503, 'busy');
  await send(SignInEmailRequest({ email: MEMBER, password: PASSWORD }));
  expect(state().common.globalModal).toMatchObject({
    visible: true,
    headerText: 'Service failed',
    error: { response: { status: 503, data: 'busy' } },
  });
  expect(JSON.stringify(state())).not.toContain(PASSWORD);
});

test.each([
  ['the password', () => SignInEmailRequest({ email: MEMBER, password: PASSWORD }), /users\/current/],
  ['Google', SignInGoogleRequest, /users\/current/],
  ['a sign-up', () => signUp(person.email), /register/],
])('a server that cannot be reached after %s is told too', async (_way, request, path) => {
  google();
  testServer.cut(path, 2);
  await send(request());
  expect(state()).toMatchObject({ common: { globalModal: { text: REQUEST_FAILED_MESSAGE } }, user: { profile: null } });
});

test('after the sign-in the page opens that had asked for it, once', async () => {
  await setRedirectRoute(redirectRouteText('EventPage', { eventInfo: { id: 4 } }));
  await send(SignInEmailRequest({ email: MEMBER, password: PASSWORD }));
  await until(() => expect(navigateWhenAvailable).toHaveBeenCalledWith('EventPage', { eventInfo: { id: 4 } }));
  expect(await getRedirectroute()).toBeNull();
});

const person = { subject: 's-1', email: 'kim@example.com', firstName: 'Kim', lastName: 'Ito' };
const google = (email = person.email) =>
  vi.spyOn(googleSignIn, 'signIn').mockResolvedValue({
    user: { id: person.subject, email, givenName: person.firstName, familyName: person.lastName },
    accessToken: makeExternalToken({ provider: 'Google', ...person, email }),
  });
const facebook = () =>
  vi.spyOn(facebookLogin, 'currentToken').mockResolvedValue({
    userID: person.subject,
    accessToken: makeExternalToken({ provider: 'Facebook', ...person }),
  });
const apple = () =>
  signInAppleRequestAction({
    idToken: makeExternalToken({ provider: 'Apple', subject: person.subject }),
    userInfo: { firstName: '', lastName: '' },
  });

test.each([
  ['Google', SignInGoogleRequest, { firstName: 'Kim', lastName: 'Ito', email: person.email, emailDisabled: false }],
  ['Facebook', SignInFacebookRequest, { firstName: '', lastName: '', email: person.email, emailDisabled: false }],
  ['Apple', apple, { firstName: '', lastName: '', email: '', emailDisabled: true }],
])('somebody new who comes from %s confirms what is known', async (_provider, request, known) => {
  google();
  facebook();
  await send(request());
  expect(navigate).toHaveBeenCalledWith('ConfirmInformation', known);
  expect(await getCachedAuthTokenAsync()).not.toBeNull();
  expect(state()).toMatchObject({ auth: { isAuthenticated: false }, user: { profile: null } });
});

test('whoever comes from Facebook without an address can type one, whatever name the account has been given', async () => {
  facebook();
  testServer.answer(/\/identity$/, [{ type: 'name', value: 'facebook-10158' }]);
  await send(SignInFacebookRequest());
  const unknown = { firstName: '', lastName: '', email: '', emailDisabled: true };
  expect(navigate).toHaveBeenCalledWith('ConfirmInformation', unknown);
});

test('an outside provider cannot sign in to an address that already has a password', async () => {
  google(MEMBER);
  await send(SignInGoogleRequest());
  expect(state().common.globalModal).toMatchObject({
    headerText: 'Error',
    text: expect.stringContaining('User with specified email already exists'),
  });
  expect(await getCachedAuthTokenAsync()).toBeNull();
});

test('closing the account chooser shows no error', async () => {
  vi.spyOn(googleSignIn, 'signIn').mockRejectedValue(new Error('Code=-1'));
  await send(SignInGoogleRequest());
  expect(state().common.globalModal.visible).toBe(false);
  expect(testServer.calls(GRANT)).toEqual([]);
});

test.each([
  ['on a phone without Google', () => vi.spyOn(googleSignIn, 'signIn').mockRejectedValue(new PlayServicesMissing())],
  ['without tokens in the answer', () => testServer.answer(GRANT, {})],
])('a sign-in with Google %s says that it did not work', async (_when, disturb) => {
  google();
  disturb();
  await send(SignInGoogleRequest());
  expect(state().common.globalModal).toMatchObject({ headerText: 'Error', text: 'Unexpected error' });
});

const signUp = (email: string, password = 'secret12') =>
  SignUpEmailRequest({
    email,
    password,
    firstName: 'Kim',
    lastName: 'Ito',
    locations: [{ ...DEFAULT_PLACE_DATA, locationType: EUserLocation.LivesIn }],
  });

test('a new user has a profile and begins with the topics', async () => {
  await send(signUp(person.email));
  await until(() => expect(reset).toHaveBeenCalledWith(0, ['UserTopics']));
  expect(state()).toMatchObject({
    auth: { isAuthenticated: true },
    user: { profile: { email: person.email, firstName: 'Kim', locations: [{ city: 'Los Angeles' }] } },
    ui: { common: { userReady: false } },
  });
  expect(await getCurrentSignupStage()).toBe(SignupStage.Topics);
});

test('"Sign up" pressed again while the profile is created leaves no spinner behind', async () => {
  const creation = testServer.hold(/POST .*\/users$/);
  app.store.dispatch(signUp(person.email));
  await creation.reached;
  const again = testServer.holdAnswer('/account/register');
  app.store.dispatch(signUp(person.email));
  await again.reached;
  again.release();
  await allHeard();
  creation.release();
  await until(() => expect(state().common).toMatchObject({ pending: false, pendingCount: 0 }));
  expect(state().user.profile?.email).toBe(person.email);
});

test('a sign-up that stopped half-way does not keep the next user out', async () => {
  testServer.fail(/POST .*\/users$/, 500);
  await send(signUp(person.email));
  const entered = { firstName: 'Kim', lastName: 'Ito', email: person.email };
  expect(navigate).toHaveBeenCalledWith('ConfirmInformation', { ...entered, emailDisabled: true });

  await send(SignInEmailRequest({ email: MEMBER, password: PASSWORD }));
  expect(state()).toMatchObject({ user: { profile: { email: MEMBER } }, ui: { common: { userReady: true } } });
});

test.each([
  ['the log-in failed after it', () => testServer.fail(GRANT, 503)],
  ['its answer was lost', () => testServer.loseAnswer('/account/register')],
  ['the profile could not be read after it', () => testServer.fail('/users/current', 503)],
])('a sign-up goes on at the second try when %s', async (_what, disturb) => {
  disturb();
  await send(signUp(person.email));
  expect(state()).toMatchObject({ user: { profile: null }, common: { globalModal: { visible: true } } });
  await send(signUp(person.email));
  await until(() => expect(reset).toHaveBeenCalledWith(0, ['UserTopics']));
  expect(state().user.profile?.email).toBe(person.email);
});

test('a new user whose profile could not be read is let in when the network is back', async () => {
  testServer.fail('/users/current', 503);
  await send(signUp(person.email));
  app.store.dispatch(action(APP_FORCE_REFRESH_REQUEST));
  await until(() => expect(state().user.profile?.email).toBe(person.email));
  expect(state().ui.common.userReady).toBe(true);
});

test.each([
  [
    'a known address',
    MEMBER,
    { auth: { error: ERROR_EMAIL_ALREADY_EXISTS }, common: { globalModal: { visible: false } } },
  ],
  ['a refused one', 'nobody', { auth: { error: null }, common: { globalModal: { headerText: 'Service failed' } } }],
])('nobody signs up with %s', async (_which, email, expected) => {
  await send(signUp(email));
  expect(state()).toMatchObject(expected);
});

test.each([
  ['password', PASSWORD, { auth: { error: null }, user: { profile: { email: MEMBER, firstName: 'Leo' } } }],
  ['address only', 'quorvel2', { auth: { error: ERROR_EMAIL_ALREADY_EXISTS }, user: { profile: null } }],
])(
  'after a lost answer, who has an account and knows its %s is not taken for new',
  async (_what, password, expected) => {
    testServer.loseAnswer('/account/register');
    await send(signUp(MEMBER, password));
    app.store.dispatch(closeGlobalConfirmModal());
    await send(signUp(MEMBER, password));
    expect(state()).toMatchObject({ ...expected, common: { globalModal: { visible: false } } });
    expect(testServer.calls(/POST .*\/users$/)).toEqual([]);
  },
);
