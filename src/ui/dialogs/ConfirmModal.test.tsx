// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, expect, test } from 'vitest';
import { ConfirmModal } from './ConfirmModal';

afterEach(cleanup);

/**
 * Fixed as reachable, so a button that checks the network cannot block a press.
 */
const online = createStore(() => ({ common: { isInternetReachable: true } }));

/**
 * Opens the dialog with callbacks that log into one shared array, which records their order as
 * well as their number. `props` are spread last, so a test can override any default.
 */
function open(props: Partial<Parameters<typeof ConfirmModal>[0]>) {
  const calls: string[] = [];
  const says = (name: string) => () => void calls.push(name);
  render(
    <Provider store={online}>
      <ConfirmModal
        bottomText="More"
        cancel
        onBackdropPress={says('onBackdropPress')}
        onCancel={says('onCancel')}
        onPress={says('onPress')}
        setVisible={(visible) => calls.push(`setVisible ${visible}`)}
        visible
        {...props}
      />
    </Provider>,
  );
  return calls;
}

/**
 * The shared tail of each way to close: the backdrop callback runs even when a button did the
 * closing, and the flag drops after it.
 */
const CLOSED = ['onBackdropPress', 'setVisible false'];

test.each([
  ['test-ok-button', ['onPress', ...CLOSED]],
  ['test-cancel-button', ['onCancel', ...CLOSED]],
  ['test-backdrop', CLOSED],
])('closes by %s: its own callback first, the flag last', (control, expected) => {
  const calls = open({});
  fireEvent.click(screen.getByTestId(control));
  expect(calls).toEqual(expected);
});

// The empty log also proves that the press leaves the dialog open, since closing would have logged
// `setVisible false`.
test('a link line without a callback does nothing', () => {
  const calls = open({});
  fireEvent.click(screen.getByText('More'));
  expect(calls).toEqual([]);
});

// An error with a response shows its status in the heading and its data as JSON. A plain error has
// no status, so its message is shown instead, in JSON quotes.
test.each([
  [{ response: { status: 404, data: { reason: 'gone' } } }, 'ERROR [404]', '{"reason":"gone"}'],
  [new Error('Network Error'), 'ERROR', '"Network Error"'],
])('tells the failure %o', (error, heading, details) => {
  open({ error });
  expect(screen.getByText(heading)).toBeTruthy();
  expect(screen.getByText(details)).toBeTruthy();
});
