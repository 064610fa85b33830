// @vitest-environment happy-dom
import { act, renderHook } from '@testing-library/react';
import { expect, it } from 'vitest';
import { isCloseToBottom } from './close-to-bottom';
import { filterNone } from './filter-none';
import { useArray } from './use-array';

it('drops empty fields, but neither 0 nor false', () => {
  const filters = { text: '', place: null, age: undefined, distance: 0, free: false, page: 1 };
  expect(Object.entries(filterNone(filters))).toEqual([
    ['distance', 0],
    ['free', false],
    ['page', 1],
  ]);
  expect(Object.keys(filters)).toHaveLength(6);
});

it.each([
  [20, true],
  [21, false],
])('%i px before its end a list is close to the bottom: %s', (left, close) => {
  const position = {
    layoutMeasurement: { height: 600 },
    contentOffset: { y: 400 - left },
    contentSize: { height: 1000 },
  };
  expect(isCloseToBottom(position)).toBe(close);
});

it('holds a list in a component', () => {
  const { result } = renderHook(() => useArray(['a', 'b', 'c']));
  act(() => result.current.push('d'));
  act(() => {
    result.current.replaceAt(0, 'A');
    result.current.remove(1);
  });
  expect(result.current.value).toEqual(['A', 'c', 'd']);
  act(() => result.current.updateAt(1, (item) => item.toUpperCase()));
  expect(() => result.current.updateAt(7, (item) => item)).toThrow('Value at index 7 does not exist.');
  act(() => result.current.filter((item) => item !== 'd'));
  expect(result.current.value).toEqual(['A', 'C']);
  expect(result.current.includes('C')).toBe(true);
  expect(result.current.find((item) => item > 'A')).toBe('C');
  act(() => result.current.clear());
  expect(result.current.value).toEqual([]);
});
