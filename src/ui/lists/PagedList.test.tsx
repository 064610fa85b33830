// @vitest-environment happy-dom

import { cleanup, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { afterEach, expect, test, vi } from 'vitest';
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
