import { localServer } from './local-server';
import { element, openDialog } from './page-dialog';

/** The user and the access token returned by a sign-in provider. */
export interface Consent {
  accessToken: string;
  id: string;
  /** Empty when the provider tells none. */
  email: string;
  givenName: string | null;
  familyName: string | null;
}

/** The page stands still from the start, or a press could begin on one person and end on the next. */
const STYLE = `
.provider-consent { position: fixed; inset: 0; margin: auto; max-width: 100%; max-height: 100%; box-sizing: border-box;
  padding: 0; border: 0; border-radius: inherit; overflow: hidden; outline: 0; background: #fff; }
.provider-consent[open] { display: flex; flex-direction: column; }
.provider-consent::backdrop { background: none; }
.provider-consent button { flex: none; align-self: flex-start; min-height: 48px; padding: 8px 24px; border: 0; background: none;
  color: #007aff; font: 17px -apple-system, BlinkMacSystemFont, "Segoe UI", Roboto, Helvetica, Arial, sans-serif; cursor: pointer; }
.provider-consent button:focus-visible { outline: 2px solid #007aff; outline-offset: -3px; }
.provider-consent iframe { flex: 1; border: 0; border-top: 1px solid #e1e1e1; }
`;

/** For the browser: the local server's page that stands in for the provider's. Null when the user cancels. */
export function askForConsent(provider: 'Google' | 'Facebook'): Promise<Consent | null> {
  const server = localServer();
  const frame = element('iframe', [], {
    title: `Continue with ${provider}`,
    src: `${server}/identity-server/consent/${provider}?origin=${encodeURIComponent(location.origin)}`,
  });
  // Outside the iframe, so that the user can cancel even when the page fails to load.
  const cancel = element('button', ['Cancel'], { type: 'button' });
  const dialog = element('dialog', [element('style', [STYLE]), cancel, frame], {
    class: 'provider-consent',
    'aria-label': `Continue with ${provider}`,
    // Focus the dialog itself, so that no button looks preselected.
    autofocus: '',
  });

  return new Promise((resolve) => {
    const answer = (consent: Consent | null) => {
      window.removeEventListener('message', hear);
      // Closed first: that gives the focus back.
      dialog.close();
      dialog.remove();
      resolve(consent);
    };
    const hear = ({ source, origin, data }: MessageEvent<Consent | null>) => {
      if (source === frame.contentWindow && origin === new URL(server).origin) answer(data);
    };
    window.addEventListener('message', hear);
    cancel.addEventListener('click', () => answer(null));
    // The back gesture of a phone's browser.
    dialog.addEventListener('cancel', () => answer(null));
    openDialog(dialog, () => answer(null));
  });
}
