// @vitest-environment happy-dom
import { NavigationContext } from '@react-navigation/native';
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import type { ContextType } from 'react';
import { afterEach, expect, test } from 'vitest';
import { HeaderBackButton, type HeaderBackButtonProps } from './HeaderBackButton';
import { HeaderSaveButton, type HeaderSaveButtonProps } from './HeaderSaveButton';

afterEach(cleanup);

const calls: string[] = [];
const says = (name: string) => () => void calls.push(name);
afterEach(() => void calls.splice(0));

test.each<[string, Partial<HeaderBackButtonProps>, string[]]>([
  ['goes back, then calls onPress', { onPress: says('onPress') }, ['goBack', 'onPress']],
  ['goes to the first screen', { toTop: true }, ['popToTop']],
  ['leaves the way to onPress', { override: true, toTop: true, onPress: says('onPress') }, ['onPress']],
])('the back button %s', (_name, props, expected) => {
  render(<HeaderBackButton navigation={{ goBack: says('goBack'), popToTop: says('popToTop') }} {...props} />);
  fireEvent.click(screen.getByRole('button', { name: 'Back' }));
  expect(calls).toEqual(expected);
});

test('the back button does nothing any more while its screen slides away', () => {
  const leaving = { isFocused: () => false } as NonNullable<ContextType<typeof NavigationContext>>;
  render(
    <NavigationContext value={leaving}>
      <HeaderBackButton navigation={{ goBack: says('goBack') }} onPress={says('onPress')} />
    </NavigationContext>,
  );
  fireEvent.click(screen.getByRole('button', { name: 'Back' }));
  expect(calls).toEqual([]);
});

test.each<[string, object, Partial<HeaderSaveButtonProps>, string[]]>([
  ['does nothing until its screen enables it', {}, {}, []],
  ['saves', { disabled: false }, {}, ['save']],
  ['opens a route in place of saving', { disabled: false }, { navigateTo: 'WebBrowser' }, ['WebBrowser']],
])('the save button %s', (_name, params, props, expected) => {
  const navigation = { navigate: (name: string) => void calls.push(name) };
  render(<HeaderSaveButton navigation={navigation} route={{ params: { save: says('save'), ...params } }} {...props} />);
  fireEvent.click(screen.getByRole('button', { name: 'Save' }));
  expect(calls).toEqual(expected);
});
