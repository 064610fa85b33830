import { testServer } from '@server/testing/server';
import { expect } from 'vitest';
import { signInAs } from '@/foundation/http/testing/calls';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import { UserService } from '@/user/service';
import { createAppStore } from '../store';

export type RunningApp = ReturnType<typeof createAppStore>;

/** Starts a flow that shows the spinner, and waits until it is gone. */
export const run = ({ store }: RunningApp, request: Action) =>
  new Promise<void>((end) => {
    let isShown = false;
    const stop = store.subscribe(() => {
      const { pending } = store.getState().common;
      if (isShown && !pending) {
        stop();
        end();
      }
      isShown = pending;
    });
    store.dispatch(request);
  });

/** Signs in a sample account, such as "player" for player@quorvel.test, and loads only its profile. */
export async function enter({ store }: RunningApp, name: string): Promise<void> {
  await signInAs(name);
  store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: await UserService.getProfile() } }));
  await allHeard();
}

/** Starts the store signed out and then signs in with `enter`, so that any later request is caused by the test. */
export async function launchFor(name: string): Promise<RunningApp> {
  await clearAuthTokens();
  const app = createAppStore();
  await until(() => expect(app.store.getState().ui.common.appReady).toBe(true));
  await enter(app, name);
  testServer.clear();
  return app;
}
