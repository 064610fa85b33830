// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ComponentType } from 'react';
import { Provider } from 'react-redux';
import { createStore } from 'redux';
import { afterEach, expect, test, vi } from 'vitest';
import { showAlert } from '@/platform/alert';
import { BlackButton } from './BlackButton';
import { Button } from './Button';
import type { FamilyButtonProps } from './ButtonFrame';
import { GrayButton } from './GrayButton';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';
import { RectangleButton } from './RectangleButton';
import { SecondaryButton } from './SecondaryButton';
import { StripeButton } from './StripeButton';
import { GoogleLoginButton } from './sign-in-buttons';
import { WhiteButton } from './WhiteButton';

// Replaces `showAlert` with a mock, so an offline press opens no real alert and can be counted.
vi.mock('@/platform/alert');
// The `showAlert` mock is shared by the whole run, so its calls must be cleared or they would
// count in the next test.
afterEach(() => {
  cleanup();
  vi.clearAllMocks();
});

type Member = ComponentType<FamilyButtonProps & { pending?: boolean; disabled?: boolean }>;

/**
 * Renders one button under a store that holds just the reachability flag, clicks it and tells what
 * happened. Both results demand exactly one call, so a callback that fires twice reads as not
 * worked. `props` come last and can replace the text or the callback.
 */
function press(Tested: Member, isInternetReachable: boolean | null, props: object = {}) {
  const onPress = vi.fn();
  const store = createStore(() => ({ common: { isInternetReachable } }));
  render(
    <Provider store={store}>
      <Tested onPress={onPress} text="Go" {...props} />
    </Provider>,
  );
  fireEvent.click(screen.getByRole('button'));
  return { worked: onPress.mock.calls.length === 1, alerted: vi.mocked(showAlert).mock.calls.length === 1 };
}

const works = { worked: true, alerted: false };
const ignores = { worked: false, alerted: false };
const alerts = { worked: false, alerted: true };

// The last column is the outcome expected offline; online, each row must work.
test.each<[string, Member, object]>([
  ['PrimaryButton', PrimaryButton, works],
  ['WhiteButton', WhiteButton, works],
  ['Button', Button, works],
  ['SecondaryButton', SecondaryButton, ignores],
  ['GrayButton', GrayButton, ignores],
  ['StripeButton', StripeButton, ignores],
  ['GoogleLoginButton', GoogleLoginButton, ignores],
  ['OutlineButton', OutlineButton, alerts],
  ['BlackButton', BlackButton, alerts],
  ['RectangleButton', RectangleButton, alerts],
])('%s works online and has its own offline behaviour', (_, Tested, offline) => {
  expect(press(Tested, true)).toEqual(works);
  // Two mounted buttons would make `getByRole` throw, so each press starts from an empty page.
  cleanup();
  expect(press(Tested, false)).toEqual(offline);
  cleanup();
  // An alerting button has already called `showAlert` once. Without this the next press would make
  // it two, and `alerted` would be false.
  vi.clearAllMocks();
  // Reachability that is not yet known must behave as offline does.
  expect(press(Tested, null)).toEqual(offline);
});

test.each<[string, Member, object]>([
  ['PrimaryButton', PrimaryButton, ignores],
  ['SecondaryButton', SecondaryButton, ignores],
  ['GrayButton', GrayButton, ignores],
  ['WhiteButton', WhiteButton, ignores],
  ['OutlineButton', OutlineButton, ignores],
  ['BlackButton', BlackButton, works],
  ['Button', Button, works],
])('%s keeps its name while pending, and is pressed only where that is allowed', (_, Tested, outcome) => {
  expect(press(Tested, true, { pending: true })).toEqual(outcome);
  // The label is no longer drawn while pending, so the accessible name has to come from elsewhere.
  expect(screen.getByRole('button', { name: 'Go' }).getAttribute('aria-busy')).toBe('true');
  expect(screen.queryByText('Go')).toBeNull();
});

test('a pending main button is not dimmed, a disabled one is', () => {
  const fill = () => getComputedStyle(screen.getByRole('button')).backgroundColor;
  press(PrimaryButton, true, { disabled: true, pending: true });
  const pending = fill();
  cleanup();
  press(PrimaryButton, true);
  // Compares fills with each other instead of naming a colour, so a palette change does not break
  // the test.
  expect(fill()).toBe(pending);
  cleanup();
  press(PrimaryButton, true, { disabled: true });
  expect(fill()).not.toBe(pending);
});
