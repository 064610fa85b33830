import { makeExternalToken } from '@server/identity/external-token';
import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { type ActionType, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { facebookLogin } from '@/platform/facebook-login';
import { createAppStore } from '@/shell/store';
import {
  CONNECT_FACEBOOK_REQUEST,
  CONNECT_GOOGLE_REQUEST,
  DISCONNECT_SNS_REQUEST,
  GET_EXTERNAL_LOGINS_REQUEST,
} from '../../actions';
import { googleSignIn } from '../../outside-logins';

const { handleAlert } = vi.hoisted(() => ({ handleAlert: vi.fn() }));
vi.mock('@/foundation/reporting/alert', () => ({ handleAlert }));

const MEMBER = 'coach@quorvel.test';

let app: ReturnType<typeof createAppStore>;
const linked = () => app.store.getState().auth.externalLogins?.currentLogins;
const reads = () => testServer.calls(/GET .*externalLogins/).length;

async function send(type: ActionType) {
  const before = reads();
  app.store.dispatch(action(type));
  await until(() => expect(app.store.getState().common).toMatchObject({ pending: false, pendingCount: 0 }));
  await allHeard();
  expect(reads()).toBe(before + 1);
}

/** The user of a provider whom the next log-in on this phone names. */
function choose(provider: 'Google' | 'Facebook', subject: string) {
  const accessToken = makeExternalToken({ provider, subject });
  const user = { id: subject, email: '', givenName: null, familyName: null };
  vi.spyOn(googleSignIn, 'signIn').mockResolvedValue({ user, accessToken });
  vi.spyOn(facebookLogin, 'currentToken').mockResolvedValue({ userID: subject, accessToken });
}

beforeEach(async () => {
  await testServer.reset();
  await cacheAuthAsync(await testServer.signIn(MEMBER));
  app = createAppStore();
  await until(() => expect(linked()).toEqual([]));
});
afterEach(() => {
  app.stop();
  vi.restoreAllMocks();
  handleAlert.mockReset();
});

test.each([
  ['Google', CONNECT_GOOGLE_REQUEST],
  ['Facebook', CONNECT_FACEBOOK_REQUEST],
] as const)('a %s account is linked and unlinked', async (provider, request) => {
  choose(provider, 'nobody-yet');
  await send(request);
  const login = { loginProvider: provider, providerKey: 'nobody-yet' };
  await until(() => expect(linked()).toEqual([login]));

  const payload = { provider, providerKey: 'nobody-yet' };
  app.store.dispatch(action(DISCONNECT_SNS_REQUEST, { payload }));
  await until(() => expect(linked()).toEqual([]));
  expect(handleAlert).not.toHaveBeenCalled();
});

test('a list that was read before the change does not stand for the new one', async () => {
  choose('Google', 'nobody-yet');
  const older = testServer.holdAnswer(/GET .*externalLogins/);
  app.store.dispatch(action(GET_EXTERNAL_LOGINS_REQUEST));
  await older.reached;
  app.store.dispatch(action(CONNECT_GOOGLE_REQUEST));
  await until(() => expect(testServer.calls('linkLogin')).toHaveLength(1));
  await until(() => expect(app.store.getState().common.pending).toBe(false));
  older.release();
  await allHeard();
  expect(linked()).toMatchObject([{ providerKey: 'nobody-yet' }]);
});

const dismiss = [{ text: 'Dismiss' }];
test.each([
  ['Google', 'google-leo', CONNECT_GOOGLE_REQUEST, 'Your Google account already exists as a seperated account.'],
  [
    'Facebook',
    'facebook-maya',
    CONNECT_FACEBOOK_REQUEST,
    'Your Facebook account is already associated with an other account.',
  ],
] as const)("another user's %s account is refused", async (provider, subject, request, message) => {
  choose(provider, subject);
  await send(request);
  expect(handleAlert.mock.calls).toEqual([['Information', message, dismiss]]);
  expect(linked()).toEqual([]);
});

test('a cancelled choice is told, and the list is read again', async () => {
  vi.spyOn(googleSignIn, 'signIn').mockRejectedValue(new Error('Code=-1'));
  await send(CONNECT_GOOGLE_REQUEST);
  expect(handleAlert.mock.calls).toEqual([['Error', 'Please try again', dismiss]]);
});
