// @vitest-environment happy-dom
import { NavigationContext, type NavigationProp } from '@react-navigation/native';
import { renderHook } from '@testing-library/react';
import { expect, test, vi } from 'vitest';
import { sayAloud } from '@/platform/say-aloud';
import { useAlertText } from './use-alert-text';

vi.mock('@/platform/system', () => ({ system: 'android' }));
vi.mock('@/platform/say-aloud');

test.each([
  ['in front', true, ['Offline', 'Too long']],
  ['under another one', false, []],
])('a phone says what appears on a screen %s, once', (_, isFocused, said) => {
  vi.mocked(sayAloud).mockClear();
  const navigation = { isFocused: () => isFocused } as NavigationProp<ReactNavigation.RootParamList>;
  const { rerender } = renderHook(useAlertText, {
    initialProps: 'Offline',
    wrapper: ({ children }) => <NavigationContext value={navigation}>{children}</NavigationContext>,
  });
  for (const text of ['Offline', '', 'Too long']) rerender(text);
  expect(vi.mocked(sayAloud).mock.calls.map(([text]) => text)).toEqual(said);
});
