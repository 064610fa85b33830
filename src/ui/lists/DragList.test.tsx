// @vitest-environment happy-dom
import { cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { DragList } from './DragList';

afterEach(cleanup);

function show() {
  const orders: string[] = [];
  render(
    <DragList
      canDrag={(name) => name !== 'b'}
      items={['a', 'b', 'c']}
      keyOf={String}
      nameOf={String}
      onReorder={(items) => orders.push(items.join(''))}
      renderItem={(_name, { handle }) => <div>{handle}</div>}
    />,
  );
  return orders;
}

test.each([
  ['a', 'ArrowDown', ['bac']],
  ['c', 'ArrowUp', ['acb']],
  ['a', 'ArrowUp', []],
  ['c', 'ArrowDown', []],
])('the handle of %s and %s', (name, key, expected) => {
  const orders = show();
  fireEvent.keyDown(screen.getByRole('slider', { name: `Move ${name}` }), { key });
  expect(orders).toEqual(expected);
});

test("a row that can't be dragged has no handle", () => {
  show();
  expect(screen.queryByRole('slider', { name: 'Move b' })).toBeNull();
});
