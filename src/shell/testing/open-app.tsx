import { testServer } from '@server/testing/server';
import { act, cleanup, render } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { onTestFinished } from 'vitest';
import { closeOpenWrites } from '@/foundation/http/open-writes';
import { forgetPages } from '@/foundation/http/remembered-pages';
import { signInAs } from '@/foundation/http/testing/calls';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import type { Action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { untilInRealTime } from '@/foundation/testing/until';
import { AppStart } from '../start/AppStart';
import { createAppStore } from '../store';
import { placeOnHome } from './blank-home';
import type { RunningApp } from './running-app';

export * from './user';

interface OpenApp extends RunningApp {
  /** The actions of this type that screens have dispatched. Where the server can show the outcome, look there. */
  sent: (type: string) => Action[];
}

/** Resets the server to its seeded sample data, and clears the device's storage. */
export async function resetTestData(): Promise<void> {
  localStorage.clear();
  await testServer.reset();
}

/**
 * Renders the whole app (store, flows, navigator and dialogs) against the test server, signed in as a sample account
 * such as "player", or signed out for null. Resolves when start-up has finished. The app is stopped when the test ends.
 */
export async function openAppAs(name: string | null): Promise<OpenApp> {
  closeOpenWrites();
  forgetPages();
  await (name ? signInAs(name) : clearAuthTokens());
  const app = createAppStore();
  onTestFinished(() => {
    cleanup();
    app.stop();
    placeOnHome(null);
    // Alerts are rendered outside the React tree, and an open one would block the next test's.
    for (let answer = alertButton(); answer; answer = alertButton()) answer.click();
  });
  const sent: Action[] = [];
  const dispatch: typeof app.store.dispatch = (action) => {
    sent.push(action);
    return app.store.dispatch(action);
  };
  render(
    <Provider store={{ ...app.store, dispatch }}>
      <AppStart />
    </Provider>,
  );
  await untilInRealTime(() => app.store.getState().ui.common.appReady);
  await allHeard();
  return { ...app, sent: (type) => sent.filter((action) => action.type === type) };
}

const alertButton = () => document.querySelector<HTMLElement>('.system-alert button');

/** Draws a view that has no route of its own, such as a shared card, on the blank home page of the open app. */
export async function show(view: ReactNode): Promise<void> {
  await act(async () => placeOnHome(view));
  await allHeard();
}
