// @vitest-environment happy-dom
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Text, TextInput } from 'react-native';
import { Provider } from 'react-redux';
import { combineReducers, createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { HYDRATE_SCREEN_FAILURE, HYDRATE_SCREEN_SUCCESS, PENDING_OFF, PENDING_ON } from '@/foundation/common/actions';
import { common } from '@/foundation/common/reducer';
import { PendingLayer } from './PendingLayer';
import { useScreenLoading } from './use-screen-loading';

// Unmounts what a test rendered, or the queries of the next one would find it too.
afterEach(cleanup);

test('the app is covered as long as work is pending or the app starts again', () => {
  const store = createStore(combineReducers({ common }));
  render(
    <Provider store={store}>
      <PendingLayer />
    </Provider>,
  );
  // Dispatches one action and tells whether the layer is there once React has rendered the result.
  const shownAfter = (type: string) => {
    act(() => void store.dispatch({ type }));
    return screen.queryByTestId('pending-layer') !== null;
  };
  expect(screen.queryByTestId('pending-layer')).toBeNull();
  // The actions run in order on one store, so each answer builds on the one before. The layer
  // outlasts `PENDING_OFF` because `hydrate` still holds it, and goes only when that ends as well.
  expect([PENDING_ON, HYDRATE_SCREEN_SUCCESS, PENDING_OFF, HYDRATE_SCREEN_FAILURE].map(shownAfter)).toEqual([
    true,
    true,
    true,
    false,
  ]);
});

test('the back button does not leave a page that is still at work', () => {
  // Work is pending from the first render, so the layer already listens for the back button when
  // it is pressed.
  const store = createStore(combineReducers({ common }), {
    common: { ...common(undefined, { type: '' }), pending: true },
  });
  // Replaced by a stub, so that the test can count the calls without leaving the page.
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
  // Counts both presses: the covered one added nothing, and the one after the layer was gone went
  // through.
  expect(goBack).toHaveBeenCalledOnce();
});

test('no key reaches what the spinner covers, and the focus comes back after it', async () => {
  const store = createStore(combineReducers({ common }));
  render(
    <Provider store={store}>
      <TextInput placeholder="Password" />
      <PendingLayer />
    </Provider>,
  );
  const field = screen.getByPlaceholderText('Password');
  // The field needs the focus before the layer comes, or there would be none to give back.
  field.focus();
  act(() => void store.dispatch({ type: PENDING_ON }));
  // Looks through the ancestors too, as `inert` on one of them shuts off the field as well.
  expect(field.closest('[inert]')).not.toBeNull();
  // As a browser does with what has become inert.
  field.blur();
  // Awaited, so that work waiting on promises is done before the focus is checked.
  await act(async () => void store.dispatch({ type: PENDING_OFF }));
  expect(field.closest('[inert]')).toBeNull();
  expect(document.activeElement).toBe(field);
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
  // Throws when the layer is missing, so it is a check in itself.
  screen.getByTestId('screen-loading');
  fireEvent.click(screen.getByText('Loaded'));
  expect(screen.queryByTestId('screen-loading')).toBeNull();
});
