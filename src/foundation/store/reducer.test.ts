/*
 * Runs a small list slice through `reducerOf` to check each way of registering a change: a
 * function that mutates the draft, fields to set, and a function that returns the next state.
 */
import { expect, test } from 'vitest';
import { action, actionType } from './actions';
import { reducerOf } from './reducer';

const ADD = actionType<{ item: string }>('ADD');
const OPEN = actionType('OPEN');
const REOPEN = actionType('REOPEN');
const CLEAR = actionType('CLEAR');

const initial = { items: [] as string[], open: false, title: '' };
const list = reducerOf(initial, (on) => {
  on(ADD, (state, { item }) => {
    state.items.push(item);
  });
  on([OPEN, REOPEN], { open: true });
  on(CLEAR, () => initial);
});

test('an action changes what was registered for it and leaves the rest', () => {
  const start = { items: ['a'], open: false, title: 'Mine' };
  expect(list(start, action(ADD, { item: 'b' }))).toEqual({ items: ['a', 'b'], open: false, title: 'Mine' });
  expect(list(start, action(REOPEN))).toEqual({ items: ['a'], open: true, title: 'Mine' });
  // `toBe` compares identity: the returned object itself becomes the state, not a copy.
  expect(list(start, action(CLEAR))).toBe(initial);
  expect(list(start, { type: 'OTHER' })).toBe(start);
  // The `push` went to a draft, so the state passed in keeps its one item.
  expect(start).toEqual({ items: ['a'], open: false, title: 'Mine' });
});
