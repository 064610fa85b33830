// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { navigationRef } from '@/foundation/navigation/router';
import type { StackName } from '@/foundation/navigation/screens';
import * as service from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import type { Feature } from '@/foundation/store/feature';
import { analytics } from '@/platform/analytics';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { features } from '../features';
import { rootReducer } from '../store';
import { AppNavigator } from './AppNavigator';
import { screensOf } from './stack';

// What a page draws is its own affair: here it is where the page stands, and its header. So all of them count as built.
vi.mock('./LazyScreen', () => ({ LazyScreen: () => null }));
for (const page of features.flatMap((feature: Feature) => feature.screens ?? [])) page.load ??= { default: () => null };

type Open = (name: string, params?: object) => void;
const navigate = service.navigate as Open;
const push = service.push as Open;

function openApp({ isSignedIn = true } = {}) {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  if (isSignedIn) store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: { id: 2 } as ProfileInfo } }));
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics}>
        <AppNavigator />
      </SafeAreaProvider>
    </Provider>,
  );
}

/** The routes from the root to the one on show. */
function onShow() {
  const names: string[] = [];
  let state: ReturnType<typeof navigationRef.getState> | undefined = navigationRef.getRootState();
  while (state) {
    const route: (typeof state.routes)[number] | undefined = state.routes[state.index];
    if (route) names.push(route.name);
    state = route?.state as typeof state;
  }
  return names.join(' > ');
}

beforeEach(() => {
  // The library warns of a tab and a screen that share their name.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(cleanup);

test.each<[StackName, string, string]>([
  ['auth', 'IntroPage', 'Auth > '],
  ['home', 'HomeScreen', 'Main > Home > '],
  ['explore', 'Explore', 'Main > Explore > '],
  ['myGroups', 'SelectGroupList', 'Main > MyGroups > '],
  ['notification', 'Notifications', 'Main > Notification > '],
  ['chat', 'InBox', 'Main > Chat > '],
  ['settings', 'Settings', 'Settings > '],
  ['shared', 'HomeScreen', ''],
])('every page of the stack "%s" opens in it, and leads back', (stack, first, place) => {
  openApp({ isSignedIn: stack !== 'auth' });
  act(() => navigate(first));
  const start = onShow();
  for (const { name } of screensOf(stack)) {
    act(() => push(name));
    expect(onShow()).toBe(place + name);
    act(service.goBack);
    expect(onShow()).toBe(start);
  }
});

/** The header on show: its title and the names of its buttons, those that cannot be pressed in brackets. */
function header() {
  const buttons = screen.queryAllByRole('button').map((button) => {
    const name = button.getAttribute('aria-label');
    return button.hasAttribute('disabled') || button.getAttribute('aria-disabled') === 'true' ? `(${name})` : name;
  });
  return [screen.getByRole('heading').textContent, ...buttons];
}

const ready = { disabled: false };
const isAdmin = true;

test.each<[route: string, params: object | undefined, header: string[]]>([
  ['CreateGroupStep3', undefined, ['Create Group (3 of 5)', 'Back', '(Next)']],
  ['CreateGroupStep3', { isEdit: true }, ['Topics', 'Back', '(Save)']],
  ['CreateEventStepOne', { eventType: 'PublicEvent' }, ['Create Public Event (1/2)', 'Back', '(Next)']],
  ['CreateEventStepOne', { eventType: 'PrivateEvent' }, ['Create Private Event', 'Back', '(Create)']],
  ['CreateEventStepTwo', undefined, ['Create Event (2/2)', 'Back', '(Create)']],
  ['CreateEventStepTwo', { eventType: 'Camp' }, ['Create Camp (2/2)', 'Back', '(Create)']],
  ['ChooseSport', { showApplyButton: true }, ['Sport Type', 'Back', '(Reset)']],
  ['GroupSchedule', undefined, ['Group Schedule', 'Back']],
  ['GroupSchedule', { isAdmin, ...ready }, ['Group Schedule', 'Back', 'Create']],
  ['ParticipantList', { title: '8 going' }, ['8 going', 'Back']],
  ['ParticipantList', { showAddGoingButton: true, ...ready }, ['Participants', 'Back', 'Add participants']],
  ['ManageGroupMembers', undefined, ['Members', 'Back']],
  ['ManageGroupMembers', { isAdmin }, ['Members', 'Back', 'Add']],
  ['EventComment', { eventDetails: { title: 'Sunday Pickup' } }, ['Sunday Pickup', 'Back']],
  ['JoinRequests', { joinRequestCount: 0 }, ['Join Requests ', 'Back']],
  ['JoinRequests', { joinRequestCount: 3 }, ['Join Requests (3)', 'Back']],
  ['CreateTrainingStep4', undefined, ['Create Training (4 of 5)', 'Back', '(Next)']],
  ['CreateTrainingStep4', { edit: true }, ['Edit Profile (4 of 4)', 'Back', '(Save)']],
  ['CreateTrainingStep6', undefined, ['Create Training (5 of 5)', 'Back']],
  ['CreateTrainingStep6', { packageMode: 'add' }, ['Add another package', 'Back']],
  ['CreateTrainingStep6', { packageMode: 'edit', edit: true }, ['Edit package', 'Back', '(Save)']],
  ['MemberProfile', undefined, ['-', 'Back']],
  ['MemberProfile', { fullName: 'Leo Park', isUserSelf: true }, ['Leo Park', 'Back', '(Edit)']],
  ['SubGroupList', { isAdmin, subGroupCount: 1 }, ['Subgroups', 'Back']],
  ['SubGroupList', { isAdmin, subGroupCount: 2, ...ready }, ['Subgroups', 'Back', 'Sort']],
  ['SubGroupList', { isAdmin, subGroupCount: 2, sortMode: true, ...ready }, ['Sort', 'Back', 'Save']],
  ['CreateChannel', { groupName: 'Reds' }, ['Reds', 'Back', '(Create)']],
  ['CreateChannel', { channelId: 'group-8' }, ['Create Chat', 'Back', '(Done)']],
  ['CreateChannelChooseGroup', { channelId: 'private-8' }, ['Invite Members', 'Back']],
])('the header of %s with %j', (name, params, expected) => {
  openApp();
  act(() => navigate(name, params));
  expect(header()).toEqual(expected);
});

test.each<[route: string, callback: string, params: object, leaves: boolean, calls: number]>([
  ['ManageGroupMembers', 'onBackPress', {}, true, 1],
  ['JoinRequests', 'onBackPress', {}, true, 1],
  ['NotificationSettings', 'onBackPress', {}, false, 1],
  ['CreatePost', 'onCreateBackPress', {}, false, 1],
  ['CreateReview', 'onCreateBackPress', {}, false, 1],
  ['ComposeEmail', 'onBPress', {}, false, 1],
  ['SubGroupList', 'cancelSort', { sortMode: true }, false, 1],
  ['SubGroupList', 'cancelSort', { sortMode: false }, true, 0],
])('the way back from %s with %s, %j', (name, callback, params, leaves, calls) => {
  openApp();
  const call = vi.fn();
  act(() => navigate(name, { ...params, [callback]: call }));
  const page = onShow();
  fireEvent.click(screen.getByRole('button', { name: /Back|Close/ }));
  expect(onShow() !== page).toBe(leaves);
  expect(call).toHaveBeenCalledTimes(calls);
});

test('a page of the sign-up knows that it is one, whatever else it is opened with', () => {
  openApp({ isSignedIn: false });
  act(() => navigate('UserTopics', { fromModal: false }));
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ fromSignup: true, fromModal: false });
});

test('analytics hears of every page after the first, by the name of its own route', async () => {
  const report = vi.spyOn(analytics, 'logScreenView');
  await act(async () => openApp());
  await act(async () => navigate('Chat'));
  await act(async () => navigate('EventPage', { eventInfo: { id: 1 } }));
  await act(async () => navigate('EventPage', { openModalConfirm: true }));
  await act(async () => service.goBack());
  expect(report.mock.calls.flat()).toEqual(['InBox', 'EventPage', 'InBox']);
});
