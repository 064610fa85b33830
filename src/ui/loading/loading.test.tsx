// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { HYDRATE_SCREEN_FAILURE, HYDRATE_SCREEN_SUCCESS, PENDING_OFF, PENDING_ON } from '@/foundation/common/actions';
import { common } from '@/foundation/common/reducer';
import { PendingLayer } from './PendingLayer';
import { useScreenLoading } from './use-screen-loading';

afterEach(cleanup);

test('the app is covered as long as work is pending or the app starts again', () => {
  const store = createStore(combineReducers({ common }));
  render(
    <Provider store={store}>
      <PendingLayer />
    </Provider>,
  );
  const shownAfter = (type: string) => {
    act(() => void store.dispatch({ type }));
    return screen.queryByTestId('pending-layer') !== null;
  };
  expect(screen.queryByTestId('pending-layer')).toBeNull();
  expect([PENDING_ON, HYDRATE_SCREEN_SUCCESS, PENDING_OFF, HYDRATE_SCREEN_FAILURE].map(shownAfter)).toEqual([
    true,
    true,
    true,
    false,
  ]);
});

test('the back button does not leave a page that is still at work', () => {
  const store = createStore(combineReducers({ common }), {
    common: { ...common(undefined, { type: '' }), pending: true },
  });
  const goBack = vi.spyOn(history, 'back').mockReturnValue();
  render(
    <Provider store={store}>
      <PendingLayer />
    </Provider>,
  );
  const pressBack = () => window.dispatchEvent(new PopStateEvent('popstate', { state: 'quorvel-lower' }));
  pressBack();
  expect(goBack).not.toHaveBeenCalled();
  act(() => void store.dispatch({ type: PENDING_OFF }));
  pressBack();
  expect(goBack).toHaveBeenCalledOnce();
});

function Page() {
  const { render: layer, setLoading } = useScreenLoading(true);
  return (
    <>
      <Text onPress={() => setLoading(false)}>Loaded</Text>
      {layer()}
    </>
  );
}

test("a screen's own layer shows from the start until the screen ends it", () => {
  render(<Page />);
  screen.getByTestId('screen-loading');
  fireEvent.click(screen.getByText('Loaded'));
  expect(screen.queryByTestId('screen-loading')).toBeNull();
});
