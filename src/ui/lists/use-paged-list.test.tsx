// @vitest-environment happy-dom

import { act, renderHook } from '@testing-library/react';
import { expect, test } from 'vitest';
import type { PagedList } from '@/foundation/http/paged-list';
import { catchReports } from '@/foundation/reporting/testing/provoked';
import { byId, type NextPage, usePagedList } from './use-paged-list';

interface Call {
  query: string;
  next?: NextPage;
  answer: (ids: number[], hasNextPage?: boolean, totalItemCount?: number) => Promise<void>;
  fail: (error?: Error) => Promise<void>;
}

/** A list whose calls wait until the test answers them, in any order. */
function open(query = 'a') {
  const calls: Call[] = [];
  const load = (asked: string, next?: NextPage) => {
    const pageNumber = next?.page ?? 1;
    let resolve: (page: PagedList<{ id: number }>) => void;
    let reject: (error: Error) => void;
    const reply = new Promise<PagedList<{ id: number }>>((...settle) => {
      [resolve, reject] = settle;
    });
    calls.push({
      query: asked,
      next,
      answer: (ids, hasNextPage = true, totalItemCount = 40) =>
        act(async () =>
          resolve({
            items: ids.map((id) => ({ id })),
            metaData: { pageNumber, pageCount: 9, totalItemCount, hasNextPage, isLastPage: !hasNextPage },
          }),
        ),
      fail: (error = new Error('offline')) => act(async () => reject(error)),
    });
    return reply;
  };
  const view = renderHook((name: string) => usePagedList(name, load, byId), { initialProps: query });
  const call = (index: number) => {
    const found = calls[index];
    if (!found) throw new Error(`Call ${index} was not made.`);
    return found;
  };
  const list = () => view.result.current;
  return { call, calls, list, ids: () => list().items.map(byId), search: view.rerender };
}

test('the newest query wins, however late an older reply comes', async () => {
  const { call, list, ids, search } = open('so');
  search('soc');
  expect(list()).toMatchObject({ phase: 'loading', items: [] });
  await call(1).answer([2]);
  await call(0).answer([1]);
  expect(ids()).toEqual([2]);
  expect(call(1).next).toBeUndefined();
});

test('one next page at a time, and no row twice', async () => {
  const { call, calls, list, ids } = open();
  await call(0).answer([1, 2, 2]);
  act(() => {
    list().loadMore();
    list().loadMore();
  });
  expect(calls).toHaveLength(2);
  expect(call(1).next).toEqual({ page: 2, recordCount: 40 });
  await call(1).answer([2, 3], false);
  expect(ids()).toEqual([1, 2, 3]);
  act(() => list().loadMore());
  expect(calls).toHaveLength(2);
});

test('a next page counts only for the list that asked for it', async () => {
  const { call, list, ids, search } = open('a');
  await call(0).answer([1]);
  act(() => list().loadMore());
  search('b');
  await call(2).answer([10]);
  await call(1).answer([2]);
  expect(ids()).toEqual([10]);
  expect(list().more).toBe('idle');
});

test('failures keep what is there and can be tried again', async () => {
  const { call, list, ids } = open();
  await call(0).fail();
  expect(list()).toMatchObject({ phase: 'failed', items: [] });
  act(() => void list().refresh());
  await call(1).answer([1]);
  act(() => list().loadMore());
  await call(2).fail();
  expect(list().more).toBe('failed');
  act(() => list().loadMore());
  await call(3).answer([2]);
  act(() => void list().refresh());
  await call(4).fail();
  expect(list().phase).toBe('failed');
  expect(ids()).toEqual([1, 2]);
});

test('a reload keeps the length of the list, and another query begins with one page', async () => {
  const { call, calls, ids, list, search } = open();
  await call(0).answer([1]);
  act(() => list().loadMore());
  await call(1).answer([2]);
  act(() => void list().refresh());
  await call(2).answer([3]);
  expect(ids()).toEqual([1, 2]);
  await call(3).answer([1]);
  expect(ids()).toEqual([3, 1]);
  search('b');
  await call(4).answer([10]);
  expect(ids()).toEqual([10]);
  expect(calls).toHaveLength(5);
});

test('a next page that is wanted during a reload is read after it', async () => {
  const { call, ids, list } = open();
  await call(0).answer([1]);
  act(() => void list().refresh());
  expect(list().more).toBe('idle');
  act(() => list().loadMore());
  expect(list().more).toBe('loading');
  await call(1).answer([1]);
  await call(2).answer([2]);
  expect(list().more).toBe('idle');
  expect(ids()).toEqual([1, 2]);
});

test('after a row was taken out, the one that moved up is not skipped', async () => {
  const { call, list, ids } = open();
  await call(0).answer([1, 2]);
  act(() => list().change((items) => items.filter(({ id }) => id !== 1)));
  act(() => list().loadMore());
  expect(call(1).next?.page).toBe(1);
  await call(1).answer([2, 3]);
  expect(ids()).toEqual([2, 3]);
});

test('a row that moved up when another left the list is not skipped, nor does one come back that the user took out', async () => {
  const { call, list, ids } = open();
  await call(0).answer([1, 2, 3]);
  act(() => list().loadMore());
  act(() => list().remove(2));
  await call(1).answer([5, 6, 7], false, 39);
  expect(call(2).next).toEqual({ page: 1, recordCount: 39 });
  expect(list().isWhole).toBe(false);
  await call(2).answer([2, 3, 4], true, 39);
  expect(ids()).toEqual([1, 3, 4, 5, 6, 7]);
  expect(list().isWhole).toBe(true);
});

test('what was taken out or changed since a load began stays so, until a later load says otherwise', async () => {
  const { call, list, ids } = open();
  await call(0).answer([1, 2, 3]);
  let stored = () => {};
  const write = new Promise<void>((resolve) => {
    stored = resolve;
  });
  const reversed = (items: { id: number }[]) => [...items].sort((one, other) => other.id - one.id);
  act(() => list().change(reversed, write));

  act(() => void list().refresh());
  act(() => list().remove(2));
  expect(ids()).toEqual([3, 1]);
  await call(1).answer([1, 2, 3]);
  expect(ids()).toEqual([3, 1]);
  expect(list().metaData?.totalItemCount).toBe(39);

  await act(async () => stored());
  act(() => void list().refresh());
  await call(2).answer([1, 2, 3]);
  expect(ids()).toEqual([1, 2, 3]);
});

test('a bug in the code shows as a failed page, and is reported', async () => {
  const { report } = catchReports();
  const { call, list } = open();
  await call(0).answer([1]);
  act(() => list().loadMore());
  await call(1).fail(new TypeError('further page'));
  act(() => void list().refresh());
  await call(2).fail(new TypeError('first page'));
  expect(list()).toMatchObject({ phase: 'failed', more: 'failed' });
  expect(report.mock.calls).toMatchObject([[{ message: 'further page' }], [{ message: 'first page' }]]);
});
