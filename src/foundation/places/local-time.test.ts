import { afterEach, expect, test, vi } from 'vitest';
import { nowAt } from './local-time';

afterEach(() => vi.unstubAllEnvs());

test.each([
  ['Europe/Berlin', 'California', 8],
  ['Europe/Berlin', 'Texas', 10],
  ['America/Denver', 'Texas', 9],
  ['America/New_York', 'Tennessee', 11],
  ['Europe/Berlin', 'Bavaria', 17],
  ['Europe/Berlin', null, 17],
])('on a device in %s, the clocks of %s show %i:00', (zone, state, hour) => {
  vi.stubEnv('TZ', zone);
  expect(nowAt({ state }, new Date('2030-07-06T15:00:00Z'))).toEqual(new Date(2030, 6, 6, hour));
});
