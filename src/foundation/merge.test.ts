import { expect, test } from 'vitest';
import { mergeChanges, mergeList } from './merge';

const burbank = { address: 'Burbank', latitude: 34.18, longitude: -118.3 };
const pasadena = { address: 'Pasadena', latitude: 34.14, longitude: -118.3 };

test.each([
  ['an untouched field is the present one', 'Kickers', 'Kickers', 'Rovers', 'Rovers'],
  ['a touched field is the user’s', 'Kickers', 'Owls', 'Kickers', 'Owls'],
  ['of two changes the later save wins', 'Kickers', 'Owls', 'Rovers', 'Owls'],
  ['a cleared field stays cleared', 'Kickers', undefined, 'Rovers', undefined],
  ['what was cleared by somebody else too', 'Kickers', 'Kickers', undefined, undefined],
  ['a place is never mixed of two', burbank, pasadena, { ...burbank, latitude: 1, longitude: 2 }, pasadena],
  ['times are compared by their moment', new Date(5), new Date(5), new Date(9), new Date(9)],
  ['a list takes additions and removals only', [1, 2, 3], [1, 3, 4], [1, 2, 3, 5], [1, 3, 4, 5]],
  ['a list of places is a plain value', [burbank], [pasadena], [], [pasadena]],
])('%s', (_what, found, edited, current, merged) => {
  expect(
    mergeChanges<object>({ found: { value: found }, edited: { value: edited }, current: { value: current } }),
  ).toEqual({ value: merged });
});

test.each([
  ['somebody else removed stays removed', [1, 2], [1, 2, 3], [1], [1, 3]],
  ['both added is there once', [1], [1, 2], [1, 2], [1, 2]],
  ['is new follows the user’s own order', [1, 2, 3], [3, 1, 2], [1, 2, 3, 4], [3, 1, 2, 4]],
])('in a list, what %s', (_what, found, edited, current, merged) => {
  expect(mergeList({ found, edited, current })).toEqual(merged);
});

test('in a list of records each one is merged by itself', () => {
  const price = (id: number, dollars: number) => ({ id, dollars });
  const found = [price(1, 10), price(2, 20), price(3, 30)];
  const edited = [price(1, 11), price(2, 20)];
  const current = [price(1, 10), price(2, 22), price(3, 33)];
  expect(mergeList({ found, edited, current })).toEqual([price(1, 11), price(2, 22)]);
});
