// @vitest-environment happy-dom
// @vitest-environment-options { "settings": { "enableIframePageLoading": true } }
import { expect, it } from 'vitest';
import { facebookLogin } from './facebook-login';
import { googleSignInFor } from './google-sign-in';

/**
 * Reduced to the bare origin, the form in which the consent dialog compares it with a message's
 * origin.
 */
const server = new URL(process.env.EXPO_PUBLIC_API_URL ?? '').origin;

/**
 * Call it after the login has begun: without an iframe in the document no load event comes, and
 * the wait never ends.
 */
async function openedPage(): Promise<Window | null | undefined> {
  const frame = document.querySelector('iframe');
  await new Promise((loaded) => frame?.addEventListener('load', loaded));
  return frame?.contentWindow;
}

it('accepts messages only from the page that it opened', async () => {
  const loggedIn = facebookLogin.logIn([]);
  const page = await openedPage();
  const say = (accessToken: string, source = page, origin = server) =>
    window.dispatchEvent(new MessageEvent('message', { data: { accessToken, id: 'rosa' }, source, origin }));
  // Each of these two breaks one condition: the first has the wrong source, the second the wrong
  // origin. If either were accepted, the login would settle before 'token' arrives.
  say('of another page', window);
  say('of another site', page, 'https://elsewhere.test');
  say('token');
  expect(await loggedIn).toEqual({ isCancelled: false });
  expect(await facebookLogin.currentToken()).toEqual({ accessToken: 'token', userID: 'rosa' });
});

it('tells a user who cancels from a failure', async () => {
  const signedIn = googleSignInFor({ iosClientId: '', webClientId: '' }).signIn();
  await openedPage();
  // Cancel is the dialog's only button. Its click answers null and removes the dialog.
  document.querySelector('dialog')?.querySelector('button')?.click();
  await expect(signedIn).rejects.toThrow('Code=-1');
  expect(document.querySelector('dialog')).toBeNull();
});
