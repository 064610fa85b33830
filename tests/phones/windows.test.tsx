import { afterEach, describe, expect, jest, test } from '@jest/globals';
import { BottomTabBarHeightContext } from '@react-navigation/bottom-tabs';
import { configureStore, Tuple } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react-native/pure';
import type { ReactNode } from 'react';
import { DeviceEventEmitter, StyleSheet, Text } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { FullWindowOverlay } from 'react-native-screens';
import { Provider } from 'react-redux';
import { openGlobalBoardShare, openGlobalConfirmModal, PENDING_ON, UPDATE_NET_INFO } from '@/foundation/common/actions';
import { type Action, action } from '@/foundation/store/actions';
import { system } from '@/platform/system';
import { Layers } from '@/shell/layers/Layers';
import { rootReducer } from '@/shell/store';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { BottomBar } from '@/ui/layout/BottomBar';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';
import { TopSpace } from '@/ui/layout/TopSpace';
import { PageModal } from '@/ui/modal/PageModal';
import { BottomSheet } from '@/ui/pickers/BottomSheet';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { WheelSheet } from '@/ui/pickers/WheelSheet';
import { takeFaults } from './faults';
import { PATIENCE, sees } from './steps';

const INSETS = { top: 59, bottom: 48, left: 0, right: 0 };
const KEYBOARD = 300;
const nothing = () => {};

function draw(content: ReactNode) {
  const store = configureStore({ reducer: rootReducer, middleware: () => new Tuple() });
  render(
    <Provider store={store}>
      <SafeAreaInsetsContext value={INSETS}>
        {content}
        <Layers />
      </SafeAreaInsetsContext>
    </Provider>,
  );
  return (given: Action) => act(() => void store.dispatch(given));
}

const page = (content: ReactNode) => (
  <PageModal accessibilityLabel="Page" onClose={nothing} visible>
    {content}
  </PageModal>
);

afterEach(() => {
  const faults = takeFaults();
  screen.unmount();
  expect(faults).toEqual([]);
});

describe('above an open modal', () => {
  /** Where something must be drawn to lie above the page: on iOS in the window, on Android in the newest modal. */
  const onTop = () =>
    within(screen.UNSAFE_getAllByType((system === 'ios' ? FullWindowOverlay : 'Modal') as never).at(-1) as never);

  test.each([
    ['a dialog', openGlobalConfirmModal({ text: 'Not saved' }), 'Not saved'],
    ['the invitation to share', openGlobalBoardShare({ visible: true }), 'Start Posting'],
    ['the offline curtain', action(UPDATE_NET_INFO, { isInternetReachable: false }), 'No Internet Connection'],
  ])('%s shows', async (_what, raise, words) => {
    draw(page(null))(raise);
    await sees(words);
    onTop().getByText(words);
  });

  test('the spinner shows', () => {
    draw(page(null))(action(PENDING_ON));
    onTop().getByLabelText('Loading');
  });

  test('a dialog can be answered, tells when it has gone, and the next one follows', async () => {
    const put = draw(page(null));
    const onModalHide = jest.fn();
    put(openGlobalConfirmModal({ text: 'First', onModalHide }));
    fireEvent.press(await screen.findByRole('button', { name: 'Ok' }, PATIENCE));
    await waitFor(() => expect(onModalHide).toHaveBeenCalledTimes(1), PATIENCE);
    expect(screen.queryByText('First')).toBeNull();
    put(openGlobalConfirmModal({ text: 'Second' }));
    await sees('Second');
    onTop().getByText('Second');
  });
});

test('without a modal the spinner stays in the app, under the sheets of the system', () => {
  draw(null)(action(PENDING_ON));
  screen.getByLabelText('Loading');
  expect(screen.UNSAFE_queryByType(FullWindowOverlay)).toBeNull();
});

describe('the edges of the window', () => {
  const last = <Text>Last row</Text>;
  const bar = <BottomBar>{last}</BottomBar>;

  /** All that the views around the last row keep free under it. */
  function spaceBelow(): number {
    let space = 0;
    for (let view = screen.getByText('Last row').parent; view; view = view.parent) {
      if (typeof view.type !== 'string') continue;
      const { paddingBottom = 0, marginBottom = 0 } = StyleSheet.flatten(view.props.style) ?? {};
      space += paddingBottom + marginBottom;
    }
    return space;
  }

  const sheet = (
    <BottomSheet closeModal={nothing} visible>
      {last}
    </BottomSheet>
  );
  const wheel = (
    <WheelSheet accessibilityLabel="Wheel" isVisible onBackdropPress={nothing}>
      {last}
    </WheelSheet>
  );
  const picker = (
    <PickerModal setModalVisible={nothing} visible>
      {last}
    </PickerModal>
  );

  test.each([
    ['a bottom bar', bar, 0],
    ['a sheet', sheet, 0],
    ['a wheel', wheel, 0],
    ['a picker', picker, 8],
    ['a bottom bar in a page modal', page(bar), system === 'android' ? 16 : 0],
  ])('%s keeps clear of the system, once', (_what, content, own) => {
    draw(content);
    expect(spaceBelow()).toBe(INSETS.bottom + own);
  });

  test('a bar stands on the keyboard while it is up', () => {
    draw(page(<StickyKeyboardView>{bar}</StickyKeyboardView>));
    const atRest = spaceBelow();
    const [show, hide] = system === 'ios' ? ['WillShow', 'WillHide'] : ['DidShow', 'DidHide'];
    // Android leaves the navigation bar out of the height.
    const height = system === 'ios' ? KEYBOARD : KEYBOARD - INSETS.bottom;
    act(() => void DeviceEventEmitter.emit(`keyboard${show}`, { endCoordinates: { height } }));
    expect(spaceBelow()).toBe(KEYBOARD + 16);
    act(() => void DeviceEventEmitter.emit(`keyboard${hide}`, {}));
    expect(spaceBelow()).toBe(atRest);
  });

  test('above the tab bar, which the keyboard covers too, iOS leaves no gap', () => {
    const TAB_BAR = 83;
    draw(
      <BottomTabBarHeightContext value={TAB_BAR}>
        <NoBottomInset when>
          <StickyKeyboardView>{bar}</StickyKeyboardView>
        </NoBottomInset>
      </BottomTabBarHeightContext>,
    );
    act(() => void DeviceEventEmitter.emit('keyboardWillShow', { endCoordinates: { height: KEYBOARD } }));
    expect(spaceBelow()).toBe(system === 'ios' ? KEYBOARD - TAB_BAR + 16 : 16);
  });

  test.each([
    ['a screen', <TopSpace key="top" />, INSETS.top],
    ['a page modal, which has cleared the status bar', page(<TopSpace least={60} />), 1],
  ])('the top space of %s', (_where, content, height) => {
    draw(content);
    expect(screen.getByTestId('top-space').props.style).toEqual({ height });
  });
});
