import { testServer } from '@server/testing/server';
import { act, cleanup, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { expect, onTestFinished } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { navigationRef } from '@/foundation/navigation/router';
import type { RouteName, RouteParams } from '@/foundation/navigation/routes';
import { navigate } from '@/foundation/navigation/service';
import { Layers } from '../layers/Layers';
import { AppNavigator } from '../navigation/AppNavigator';
import { createAppStore } from '../store';
import type { RunningApp } from './running-app';

/** The community's first day, on a phone that remembers nothing. */
export async function firstDay(): Promise<void> {
  localStorage.clear();
  await testServer.reset();
}

/**
 * The whole app on the screen, as it starts for a sample account such as "player": store, flows, navigator and dialogs, over
 * the test's server. It comes back when the profile is there, and the app ends with the test.
 */
export async function openAppAs(name: string): Promise<RunningApp> {
  await signInAs(name);
  const app = createAppStore();
  onTestFinished(() => {
    cleanup();
    app.stop();
    // Alerts stand outside the app, and the next one waits until they are answered.
    for (let answer = alertButton(); answer; answer = alertButton()) answer.click();
  });
  await waitFor(() => expect(app.store.getState().ui.common.appReady).toBe(true));
  await act(async () => {
    render(
      <Provider store={app.store}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <AppNavigator />
          <Layers />
        </SafeAreaProvider>
      </Provider>,
    );
  });
  return app;
}

const alertButton = () => document.querySelector<HTMLElement>('.system-alert button');

export const open = <Name extends RouteName>(name: Name, ...params: RouteParams<Name>) =>
  act(async () => navigate(name, ...params));

/** Waits until the route is the one on show. */
export const standsOn = (name: RouteName) => waitFor(() => expect(navigationRef.getCurrentRoute()?.name).toBe(name));

/** Presses the visible button of that name, as soon as it is there and enabled. */
export async function press(name: string | RegExp): Promise<void> {
  const button = await waitFor(() => {
    const found = screen.getByRole('button', { name });
    expect(found.getAttribute('aria-disabled')).not.toBe('true');
    return found;
  });
  fireEvent.click(button);
}
