// @vitest-environment happy-dom

import { cleanup, render, renderHook, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
import { useListFrame } from './list-frame';
import { PagedList } from './PagedList';
import { byId, usePagedList } from './use-paged-list';

/** Three pages of two numbers each. */
const load = vi.fn(async (_: string, { page } = { page: 1, recordCount: 6 }) => ({
  items: [{ id: page * 2 - 1 }, { id: page * 2 }],
  metaData: { pageNumber: page, pageCount: 3, totalItemCount: 6, hasNextPage: page < 3, isLastPage: page === 3 },
}));

/** A screen that leaves out most rows. */
function Numbers({ above }: { above: number }) {
  const list = usePagedList('numbers', load, byId);
  return (
    <PagedList
      empty="No numbers"
      list={{ ...list, items: list.items.filter(({ id }) => id > above) }}
      renderItem={({ id }) => <Text>{`Number ${id}`}</Text>}
    />
  );
}

// A list on show goes on drawing rows after the test.
afterEach(cleanup);

test.each([
  ['Number 1', 0, 1],
  ['Number 4', 3, 2],
  ['No numbers', 9, 3],
])('"%s" shows as soon as it is known, after as few pages as can be', async (text, above, pages) => {
  load.mockClear();
  render(<Numbers above={above} />);
  await screen.findByText(text);
  expect(load).toHaveBeenCalledTimes(pages);
});

test('a list reads no further pages while it lies under another page', () => {
  const loadMore = vi.fn();
  const list = { items: [{ id: 1 }], isWhole: false, phase: 'ready', more: 'idle', keyOf: byId } as const;
  const { result } = renderHook(() =>
    useListFrame({ ...list, items: [...list.items], refresh: async () => {}, loadMore }, { empty: 'No numbers' }),
  );
  const { onContentSizeChange, onEndReached } = result.current;
  // What a browser reports of a list that it no longer draws.
  onContentSizeChange(0, 0);
  onEndReached();
  expect(loadMore).not.toHaveBeenCalled();
  onContentSizeChange(390, 2000);
  onEndReached();
  expect(loadMore).toHaveBeenCalledOnce();
});
