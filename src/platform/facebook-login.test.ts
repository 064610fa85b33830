import { expect, it, vi } from 'vitest';

const phone = vi.hoisted(() => ({ shown: [] as string[], status: vi.fn() }));
vi.mock('./tracking', () => ({
  getTrackingStatus: phone.status,
  askForTracking: async () => phone.shown.push('question'),
}));
vi.mock('react-native-fbsdk-next', () => ({
  LoginManager: {
    logInWithPermissions: async () => {
      phone.shown.push('log-in');
      return { isCancelled: false };
    },
  },
}));

// By its file name: without that, tests get the browser's version.
const { facebookLogin } = await vi.importActual<typeof import('./facebook-login')>('./facebook-login.ts');

it.each([
  ['undecided', async () => 'not-determined', ['question', 'log-in']],
  ['refused', async () => 'denied', ['log-in']],
  ['unreadable', () => Promise.reject(new Error('no answer')), ['log-in']],
])('asks about tracking before the log-in only while that is open: %s', async (_, status, shown) => {
  phone.shown = [];
  phone.status.mockImplementation(status);
  await facebookLogin.logIn(['public_profile']);
  expect(phone.shown).toEqual(shown);
});
