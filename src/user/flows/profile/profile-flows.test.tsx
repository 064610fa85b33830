// @vitest-environment happy-dom

import { testServer } from '@server/testing/server';
import { act, cleanup, render } from '@testing-library/react';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { closeGlobalConfirmModal, INIT_APP_REQUEST } from '@/foundation/common/actions';
import { EUserLocation } from '@/foundation/enums';
import { navigationRef } from '@/foundation/navigation/router';
import { goBack, navigate } from '@/foundation/navigation/service';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { getLocationSelected } from '@/foundation/storage/hints';
import { getRedirectroute, redirectRouteText, setRedirectRoute } from '@/foundation/storage/redirect-route';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { cacheAuthAsync, getCachedAuthTokenAsync } from '@/foundation/storage/tokens';
import { type Action, action } from '@/foundation/store/actions';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { recordedReports } from '@/platform/error-reports.web';
import { pushMessages } from '@/platform/push-messages';
import { AppNavigator } from '@/shell/navigation/AppNavigator';
import { createAppStore } from '@/shell/store';
import { type RunningApp, run } from '@/shell/testing/running-app';
import { dispatchPostProfileRequest, putUsersLocationAction, putUsersProfileAction } from '../../actions';
import { useFinishSignup } from '../../use-finish-signup';

const MEMBER = 'organiser@quorvel.test';
const WITHOUT_PROFILE = 'new@quorvel.test';
const home = { ...DEFAULT_PLACE_DATA, locationType: EUserLocation.LivesIn };
const newProfile = { email: WITHOUT_PROFILE, firstName: 'Ada', lastName: 'Lane', locations: [home] };

/**
 * Both are set anew by each launch: `app` by `launch` itself, `finishSignup` when `Running`
 * renders.
 */
let app: RunningApp;
let finishSignup: () => Promise<void>;
const state = () => app.store.getState();
/** Starts a flow that shows the spinner, and waits until it is gone. */
const send = (request: Action) => act(() => run(app, request));
const page = () => navigationRef.getCurrentRoute()?.name;

/**
 * A hook can be called only while a component renders, so this one passes its result out for the
 * tests to call.
 */
function Running() {
  finishSignup = useFinishSignup();
  return <AppNavigator />;
}

/** The app as it starts for the owner of an account. */
async function launch(email: string) {
  // The tokens are stored before the store is created and the app rendered, so that the app starts
  // signed in.
  await cacheAuthAsync(await testServer.signIn(email));
  app = createAppStore();
  render(
    <Provider store={app.store}>
      <Running />
    </Provider>,
  );
  await until(() => expect(state().ui.common.appReady).toBe(true));
  await allHeard();
}

/** The start ends with a request for the missing profile, which must not come in the middle of the test. */
async function launchWithoutProfile() {
  await launch(WITHOUT_PROFILE);
  // Waiting for this message and closing it ensures that later checks of `globalModal` see what
  // the test itself has caused.
  await until(() => expect(state().common.globalModal.headerText).toBe('Info'));
  app.store.dispatch(closeGlobalConfirmModal());
  await allHeard();
}

/**
 * Opens the form but does not type into it: the request is dispatched directly with `newProfile`,
 * so the names come from there and not from the empty route params.
 */
const confirm = async () => {
  await act(async () =>
    navigate('ConfirmInformation', { email: WITHOUT_PROFILE, firstName: '', lastName: '', emailDisabled: true }),
  );
  await send(dispatchPostProfileRequest(newProfile));
};

beforeEach(async () => {
  // Tokens, the redirect note and the sign-up stage outlast a single launch, so they must be
  // removed between tests.
  localStorage.clear();
  await testServer.reset();
});
afterEach(() => {
  // Unmounts the tree before its store is stopped.
  cleanup();
  app.stop();
  vi.restoreAllMocks();
});

test('a new user is offered groups, and reaches the tabs at the end of the sign-up', async () => {
  // A push token that cannot be had must not stop the sign-up; `create` goes on with its fallback.
  vi.spyOn(pushMessages, 'getToken').mockRejectedValue(new Error('no push service'));
  await launchWithoutProfile();
  await confirm();
  expect(page()).toBe('RecommendedGroups');
  // Shows that the stack was reset and not merely added to: the form is no longer underneath.
  expect(navigationRef.canGoBack()).toBe(false);
  expect(state().user.profile).toMatchObject({ fullname: 'Ada Lane', email: WITHOUT_PROFILE, locations: [home] });

  await act(() => finishSignup());
  expect(page()).toBe('HomeScreen');
});

// The second note breaks off in the middle of its JSON, so it yields no page to open and the user
// ends on the tabs.
test.each([
  ['the page of a link', redirectRouteText('EventPage', { eventInfo: { id: 42 } }), 'EventPage'],
  ['the tabs, when the note is damaged', 'EventPage-{"eventInfo":', 'HomeScreen'],
])('a new user who was on the way somewhere sees %s', async (_what, note, expected) => {
  await setRedirectRoute(note);
  await launchWithoutProfile();
  await confirm();
  await until(() => expect(page()).toBe(expected));
  // The note is used up by one visit; otherwise a later start would lead to the same page again.
  expect(await getRedirectroute()).toBeNull();
  // Going back from the event must land on the tabs. In the damaged case the user is there already
  // and stays.
  await act(async () => goBack());
  expect(page()).toBe('HomeScreen');
});

test('a profile that cannot be created leads to a new sign-in, and then it can', async () => {
  await launchWithoutProfile();
  // The status and `Description` reach the user: the fixed sentence is followed by "[ERROR 400]
  // The service is closed."
  testServer.fail(/^POST .*\/users$/, 400, { Description: 'The service is closed.' });
  await confirm();
  expect(state().common.globalModal).toMatchObject({
    headerText: 'Error',
    text: 'There is an error in creating the user profile. [ERROR 400] The service is closed.',
  });
  expect(await getCachedAuthTokenAsync()).toBeNull();
  expect(page()).toBe('SignIn');
  expect(recordedReports.map(({ message }) => message)).toContain('Stay Informed');
  // The address is passed to `writeOnce` along with the request, yet it must not turn up in a
  // report.
  expect(JSON.stringify(recordedReports)).not.toContain(WITHOUT_PROFILE);

  // Signing in again is needed because the failure cleared the tokens. The prepared 400 applied to
  // the first attempt only, so this one succeeds.
  await cacheAuthAsync(await testServer.signIn(WITHOUT_PROFILE));
  await confirm();
  expect(page()).toBe('RecommendedGroups');
});

test('who fills in the form is not asked for the same once more when the network returns', async () => {
  await launchWithoutProfile();
  await act(async () => navigate('ConfirmInformation', { email: WITHOUT_PROFILE, firstName: 'Ada' }));
  // Forgets the calls of the launch, so that the wait below can only be met by the second
  // start-up.
  testServer.clear();
  app.store.dispatch(action(INIT_APP_REQUEST));
  // Without this wait the check for a hidden message could pass before the start-up has done
  // anything.
  await until(() => expect(testServer.calls('/notifications')).not.toEqual([]));
  expect(state().common.globalModal.visible).toBe(false);
});

test('a lost answer creates the profile all the same', async () => {
  await launchWithoutProfile();
  // The sender sees a failure although the profile exists. `findProfile` then reads it back, and
  // since it has a home it counts as created.
  testServer.loseAnswer(/^POST .*\/users$/);
  await confirm();
  expect(page()).toBe('RecommendedGroups');
});

test('a sign-up that a push message has begun ends at its event', async () => {
  // Stage and note are stored before the launch, as the start-up reads them. The step comes first,
  // and the event opens only after `finishSignup`.
  await setCurrentSignupStage(SignupStage.Board);
  await setRedirectRoute(redirectRouteText('EventPage', { eventInfo: { id: 42 } }));
  await launch(MEMBER);
  await until(() => expect(page()).toBe('SelectBoard'));
  await act(() => finishSignup());
  await until(() => expect(page()).toBe('EventPage'));
  expect(await getRedirectroute()).toBeNull();
});

test('a sign-up that was cut short goes on at its step', async () => {
  await setCurrentSignupStage(SignupStage.Board);
  await launch(MEMBER);
  await until(() => expect(page()).toBe('SelectBoard'));
  // While a step is open the root knows only the signed-out stack; the tabs are not mounted.
  expect(navigationRef.getRootState()?.routeNames).toEqual(['Auth']);

  await act(() => finishSignup());
  expect(page()).toBe('HomeScreen');
  expect(await getCurrentSignupStage()).toBeNull();
});

test.each([
  ['groups to join, for who has none', false, 'RecommendedGroups'],
  ['the tabs', true, 'HomeScreen'],
])('a chosen home leads to %s', async (_what, hasGroups, expected) => {
  // Must precede the launch, which loads the groups.
  if (!hasGroups) (await testServer.world()).memberships = [];
  await launch(MEMBER);
  await until(() => expect(page()).toBe('HomeScreen'));
  // The groups decide the next page, so the test waits until they have replaced `null`; an empty
  // list counts as loaded.
  await until(() => expect(state().group.myGroups).not.toBeNull());

  // This failure has no `Description`, so the message ends directly after "[ERROR 503]".
  testServer.fail(/users\/current$/, 503);
  await send(putUsersLocationAction(home));
  expect(state().common.globalModal.text).toBe('There is an error in updating your location. [ERROR 503]');
  // Unlike a failed creation of the profile, a failed update keeps the user signed in.
  expect(await getCachedAuthTokenAsync()).not.toBeNull();

  await send(putUsersLocationAction(home));
  expect(page()).toBe(expected);
  expect(state().user.profile?.locations).toEqual([home]);
  expect(await getLocationSelected()).toBe(true);
});

test('the profile editor closes only once the profile is saved', async () => {
  await launch(MEMBER);
  await until(() => expect(page()).toBe('HomeScreen'));
  await act(async () => navigate('EditProfile'));
  // The same action is sent twice, so only the server's answer differs between the two attempts.
  const save = putUsersProfileAction({
    firstName: 'Maya',
    lastName: 'Stone',
    gender: null,
    photo: null,
    locations: [home],
    dateOfBirth: null,
  });

  // Only status 204 says that it is saved.
  testServer.answer(/^PUT .*\/profile$/, {});
  await send(save);
  expect(page()).toBe('EditProfile');

  await send(save);
  expect(page()).toBe('HomeScreen');
  // The new name may reach the store after the editor has closed, hence the wait.
  await until(() => expect(state().user.profile?.fullname).toBe('Maya Stone'));
});
