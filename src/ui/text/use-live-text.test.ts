// @vitest-environment happy-dom
import { renderHook } from '@testing-library/react';
import { AccessibilityInfo } from 'react-native';
import { expect, test, vi } from 'vitest';
import { useLiveText } from './use-live-text';

vi.mock('@/platform/system', () => ({ system: 'ios' }));

test('on iOS a text is said when it changes, but not as the screen opens', () => {
  const say = vi.fn<(text: string) => void>();
  AccessibilityInfo.announceForAccessibilityWithOptions = say;
  const { rerender } = renderHook(useLiveText, { initialProps: 'You are going.' });
  for (const text of ['You are going.', 'You are not going.', '', 'You are not going.']) rerender(text);
  expect(say.mock.calls.map(([text]) => text)).toEqual(['You are not going.', 'You are not going.']);
});
