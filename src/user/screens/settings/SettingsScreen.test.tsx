// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Linking } from 'react-native';
import { Provider } from 'react-redux';
import { combineReducers, legacy_createStore as createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { UPDATE_AVAILABLE } from '@/foundation/common/actions';
import { common } from '@/foundation/common/reducer';
import { EUpdateAvailableState } from '@/foundation/enums';
import { action } from '@/foundation/store/actions';
import { user } from '../../reducer';
import SettingsScreen from './SettingsScreen';

afterEach(() => {
  cleanup();
  vi.restoreAllMocks();
});

function open(state: EUpdateAvailableState) {
  const store = createStore(combineReducers({ common, user }));
  const info = 'Faster lists.\\nNew boards.';
  store.dispatch(action(UPDATE_AVAILABLE, { state, version: '5.4.0', info }));
  render(
    <Provider store={store}>
      <SettingsScreen />
    </Provider>,
  );
  return vi.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
}

test('nothing is said about updates while there is none', () => {
  open(EUpdateAvailableState.None);
  expect(screen.queryByText(/QUORVEL V/)).toBeNull();
});

test('what an upcoming release will bring is told in paragraphs', () => {
  const opened = open(EUpdateAvailableState.Upcoming);
  screen.getByText('New update will be available soon');
  fireEvent.click(screen.getByText('QUORVEL V 5.4.0'));
  expect(screen.getByText(/Faster lists/).textContent).toBe('Faster lists.\n\nNew boards.');
  expect(opened).not.toHaveBeenCalled();
});

test.each([EUpdateAvailableState.Available, EUpdateAvailableState.Force])(
  'update state %s leads to the store',
  (state) => {
    const opened = open(state);
    fireEvent.click(screen.getByText('New update available'));
    expect(opened).toHaveBeenCalledTimes(1);
  },
);
