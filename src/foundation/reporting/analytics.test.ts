import { beforeEach, expect, test, vi } from 'vitest';
import { until } from '@/foundation/testing/until';
import { analytics } from '@/platform/analytics';
import { analyticsEvent, checkAnalyticsString } from './analytics';

const logEvent = vi.spyOn(analytics, 'logEvent');
beforeEach(() => void logEvent.mockReset().mockResolvedValue());

test('an analytics service that fails disturbs nobody', async () => {
  logEvent.mockRejectedValue(new Error('unavailable'));
  expect(() => analyticsEvent('onPressButton', { target: 'Log in' })).not.toThrow();
  await until(() => expect(logEvent).toHaveBeenCalledWith('onPressButton', { target: 'Log in' }));
});

test.each([
  ['onPressButton', true, undefined],
  ['a', false, 'a'],
  ['2nd', false, '2nd'],
  ['press button', false, 'press button'],
  ['b'.repeat(40), true, undefined],
  ['b'.repeat(41), false, 'b'.repeat(39)],
])('the name %s passes: %s', (name, passes, badKey) => {
  expect(checkAnalyticsString(name)).toBe(passes);
  expect(logEvent.mock.calls).toEqual(badKey ? [['errorInvalidAnalyticsEvent', { badKey }]] : []);
});
