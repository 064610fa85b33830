import { expect, test } from 'vitest';
import { RequestFailure } from './failure';
import { path } from './path';
import { encodeFields } from './query';

test.each([
  ['fc-west', '/groups/fc-west/events'],
  [12, '/groups/12/events'],
  ['a/../b?x=1#y', '/groups/a%2F..%2Fb%3Fx%3D1%23y/events'],
  ['ann@club.com,10:30', '/groups/ann@club.com,10:30/events'],
  ['%2e%2e', '/groups/%252e%252e/events'],
])('%s stays one piece of the path', (value, expected) => {
  expect(path`/groups/${value}/events`).toBe(expected);
});

test.each(['', '.', '..'])('"%s" is refused', (value) => {
  expect(() => path`/groups/${value}/events`).toThrow(RequestFailure);
});

test.each([
  [{ name: "Joe's (B!) *team* ~a.b-c_d" }, 'name=Joe%27s%20%28B%21%29%20%2Ateam%2A%20~a.b-c_d'],
  [{ statuses: [2, 'x'], none: [] }, 'statuses%5B0%5D=2&statuses%5B1%5D=x'],
  [{ b: undefined, a: null, near: { lat: 1.5 }, open: false }, 'a=&near%5Blat%5D=1.5&open=false'],
  [{ from: new Date(0) }, 'from=1970-01-01T00%3A00%3A00.000Z'],
])('fields are encoded: %o', (fields, expected) => {
  expect(encodeFields(fields)).toBe(expected);
});
