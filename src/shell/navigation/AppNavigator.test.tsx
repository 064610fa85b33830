// @vitest-environment happy-dom
import type { NavigationState } from '@react-navigation/native';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { SET_USER_READY } from '@/foundation/common/app-state-actions';
import { navigationRef } from '@/foundation/navigation/router';
import type { StackName } from '@/foundation/navigation/screens';
import * as service from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { analytics } from '@/platform/analytics';
import { GET_PROFILE_SUCCESS } from '@/user/actions';
import type { ProfileInfo } from '@/user/records';
import { rootReducer } from '../store';
import { AppNavigator } from './AppNavigator';
import { screensOf } from './stack';

// What a page draws is its own affair: here it is where the page stands, and its header.
vi.mock('./LazyScreen', () => ({ LazyScreen: () => null }));

type Open = (name: string, params?: object) => void;
const navigate = service.navigate as Open;
const push = service.push as Open;

const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
const letIn = (ready: boolean) => act(() => void store.dispatch(action(SET_USER_READY, { ready })));

// One app serves all tests, since it takes a while to draw. Each begins on the home page.
beforeAll(async () => {
  // The library warns of a tab and a screen that share their name.
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  store.dispatch(action(GET_PROFILE_SUCCESS, { payload: { profile: { id: 2 } as ProfileInfo } }));
  await act(async () => {
    render(
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <AppNavigator />
        </SafeAreaProvider>
      </Provider>,
    );
  });
});
beforeEach(() => {
  letIn(true);
  act(() => navigate('HomeScreen'));
});
afterAll(cleanup);

/** The routes that lead to the stack on show, and those that lie in it. */
function onShow(state: NavigationState | undefined = navigationRef.getRootState(), path: string[] = []): string[][] {
  const { name = '', state: inner } = state?.routes[state.index] ?? {};
  if (inner) return onShow(inner as NavigationState, [...path, name]);
  return [path, state?.routes.map((route) => route.name) ?? []];
}

test.each<[stack: StackName, first: string, path: string[]]>([
  ['home', 'HomeScreen', ['Main', 'Home']],
  ['explore', 'Explore', ['Main', 'Explore']],
  ['myGroups', 'SelectGroupList', ['Main', 'MyGroups']],
  ['notification', 'Notifications', ['Main', 'Notification']],
  ['chat', 'InBox', ['Main', 'Chat']],
  ['settings', 'Settings', ['Settings']],
  ['shared', 'Main', []],
  ['auth', 'IntroPage', ['Auth']],
])('every page of the stack "%s" opens in it', (stack, first, path) => {
  if (stack === 'auth') letIn(false);
  else act(() => navigate(first));
  const names = screensOf(stack).map(({ name }) => name);
  act(() => {
    for (const name of names) push(name);
  });
  expect(onShow()).toEqual([path, [first, ...names]]);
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
  ['CreateEventStepTwo', undefined, ['Create Public Event (2/2)', 'Back', '(Create)']],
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
  ['CreateChannel', { channelId: 'group-8' }, ['Invite Members', 'Back', '(Done)']],
  ['CreateChannelChooseGroup', { channelId: 'private-8' }, ['Invite Members', 'Back']],
])('the header of %s with %j', (name, params, expected) => {
  act(() => navigate(name, params));
  expect(header()).toEqual(expected);
});

test.each<[route: string, callback: string, params: object, leaves: boolean, calls: number]>([
  ['ManageGroupMembers', 'onBackPress', {}, true, 1],
  ['JoinRequests', 'onBackPress', {}, true, 1],
  ['CreatePost', 'onCreateBackPress', {}, false, 1],
  ['CreateReview', 'onCreateBackPress', {}, false, 1],
  ['ComposeEmail', 'onBPress', {}, false, 1],
  ['SubGroupList', 'cancelSort', { sortMode: true }, false, 1],
  ['SubGroupList', 'cancelSort', { sortMode: false }, true, 0],
])('the way back from %s with %s, %j', (name, callback, params, leaves, calls) => {
  const call = vi.fn();
  act(() => navigate(name, { ...params, [callback]: call }));
  fireEvent.click(screen.getByRole('button', { name: /Back|Close/ }));
  expect(navigationRef.getCurrentRoute()?.name !== name).toBe(leaves);
  expect(call).toHaveBeenCalledTimes(calls);
});

test('a page of the sign-up knows that it is one, whatever else it is opened with', () => {
  letIn(false);
  act(() => navigate('UserTopics', { fromModal: false }));
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ fromSignup: true, fromModal: false });
});

test('analytics hears of every page after the first, by the name of its own route', async () => {
  const report = vi.spyOn(analytics, 'logScreenView');
  await act(async () => navigate('Chat'));
  await act(async () => navigate('EventPage', { eventInfo: { id: 1 } }));
  await act(async () => navigate('EventPage', { openModalConfirm: true }));
  await act(async () => service.goBack());
  expect(report.mock.calls.flat()).toEqual(['InBox', 'EventPage', 'InBox']);
});
