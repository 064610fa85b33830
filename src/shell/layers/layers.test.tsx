// @vitest-environment happy-dom
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { Provider } from 'react-redux';
import { afterEach, expect, test, vi } from 'vitest';
import { openGlobalBoardShare, UPDATE_AVAILABLE } from '@/foundation/common/actions';
import { EUpdateAvailableState } from '@/foundation/enums';
import { handleAlert } from '@/foundation/reporting/alert';
import { type Action, action } from '@/foundation/store/actions';
import { rootReducer } from '../store';
import { ForceUpdateLayer } from './ForceUpdateLayer';
import { GlobalShareModal } from './GlobalShareModal';

vi.mock('@/foundation/reporting/alert', () => ({ handleAlert: vi.fn() }));
vi.mock('@/foundation/common/open-app-store', () => ({ openAppStore: vi.fn() }));

function draw(layer: ReactElement) {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  render(<Provider store={store}>{layer}</Provider>);
  return { store, put: (given: Action) => act(() => void store.dispatch(given)) };
}

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test.each(['Start Posting', 'Not Now'])('the invitation to share is closed when "%s" is answered', (button) => {
  const { store, put } = draw(<GlobalShareModal />);
  const seen: unknown[] = [];
  const answer = () => seen.push(button, store.getState().common.shareModal);
  put(openGlobalBoardShare({ visible: true, [button === 'Not Now' ? 'onBackdropPress' : 'onPress']: answer }));
  fireEvent.click(screen.getByText(button));
  expect(seen).toEqual([button, null]);
});

test('an outdated app leads to the store and nowhere else, however often', () => {
  vi.useFakeTimers();
  const { put } = draw(<ForceUpdateLayer />);
  const update = (state: EUpdateAvailableState) => put(action(UPDATE_AVAILABLE, { state, version: '2.0', info: '' }));
  update(EUpdateAvailableState.Upcoming);
  expect(handleAlert).not.toHaveBeenCalled();
  update(EUpdateAvailableState.Force);
  act(() => vi.mocked(handleAlert).mock.lastCall?.[2]?.[0]?.onPress?.());
  expect(handleAlert).toHaveBeenCalledTimes(1);
  act(() => void vi.advanceTimersByTime(500));
  expect(handleAlert).toHaveBeenCalledTimes(2);
});
