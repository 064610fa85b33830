import { expect, test } from 'vitest';
import { findItem, type NextPage, readOn, readPages } from './paged-list';
import { required } from './required';

const SIZE = 5;

const rowsFrom = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ id: first + index }));

/** A list that changes while it is read. */
function backEnd(rows: { id: number }[]) {
  const asked: number[] = [];
  const read = async ({ page }: Partial<NextPage> = {}) => {
    const pageNumber = page ?? 1;
    asked.push(pageNumber);
    const pageCount = Math.ceil(rows.length / SIZE);
    const hasNextPage = pageNumber < pageCount;
    return {
      items: rows.slice((pageNumber - 1) * SIZE, pageNumber * SIZE),
      metaData: { pageNumber, pageCount, totalItemCount: rows.length, hasNextPage, isLastPage: !hasNextPage },
    };
  };
  return { rows, asked, read };
}

const NEW = rowsFrom(101, 107);

test.each<[string, number, (rows: { id: number }[]) => void, [first: number, last: number], number[]]>([
  ['nothing has changed', 25, () => {}, [11, 15], [3]],
  ['a row has left', 25, (rows) => rows.splice(3, 1), [11, 16], [3, 2]],
  ['more than a page has left', 25, (rows) => rows.splice(0, 7), [11, 22], [3, 2, 1]],
  ['so many have left that there is no such page', 11, (rows) => rows.splice(0, 2), [11, 11], [3, 2]],
  ['rows have come in above', 25, (rows) => rows.unshift(...NEW.slice(0, 2)), [11, 13], [3]],
  ['more than a page has come in above', 25, (rows) => rows.unshift(...NEW), [11, 13], [3, 4]],
  [
    'a row has left, and more have come in below',
    25,
    (rows) => rows.push(...rows.splice(0, 1), ...NEW),
    [11, 16],
    [3, 2],
  ],
])('behind ten rows, where %s, the list goes on with the next', async (_, count, change, [first, last], pages) => {
  const { rows, asked, read } = backEnd(rowsFrom(1, count));
  const [one, two] = [await read(), await read({ page: 2 })];
  change(rows);
  asked.splice(0);
  const next = await readOn({ ...two, items: [...one.items, ...two.items] }, read, ({ id }) => id);
  expect(next.items).toEqual(rowsFrom(first, last));
  expect(asked).toEqual(pages);
});

test('a last page that has gone, and so is answered without a body, ends the list and leaves its total', async () => {
  const { rows, read } = backEnd(rowsFrom(1, 11));
  const lastTotal = { totalItemCount: 10, hasNextPage: false };
  const withoutEmptyPages = async (next?: NextPage) => {
    const page = await read(next);
    return required(page.items.length > 0 ? page : null);
  };
  const [one, two] = [await read(), await read({ page: 2 })];
  const list = { ...two, items: [...one.items, ...two.items] };
  rows.pop();
  expect(await readOn(list, withoutEmptyPages, ({ id }) => id)).toMatchObject({ items: [], metaData: lastTotal });

  // The first page still counts it.
  const early = async (next?: NextPage) => (next ? withoutEmptyPages(next) : one);
  expect(await readPages(3, early, ({ id }) => id)).toMatchObject({ items: rows, metaData: lastTotal });
});

test('a row that leaves while the pages before are read again makes no gap later', async () => {
  const { rows, read } = backEnd(rowsFrom(1, 25));
  const [one, two] = [await read(), await read({ page: 2 })];
  const list = { ...two, items: [...one.items, ...two.items] };
  rows.shift();
  const whileOneLeaves = async (next?: NextPage) => {
    if (next?.page === 2) rows.shift();
    return read(next);
  };
  const next = await readOn(list, whileOneLeaves, ({ id }) => id);
  const items = [...list.items, ...next.items];
  const after = await readOn({ ...next, items }, read, ({ id }) => id);
  expect(new Set([...items, ...after.items].map(({ id }) => id))).toContain(17);
});

const page = (pageNumber: number, rows: { id: number }[], hasNextPage = true) => ({
  items: rows,
  metaData: { pageNumber, pageCount: 3, totalItemCount: 8, hasNextPage, isLastPage: !hasNextPage },
});

// What a back end may answer for pages 1, 2, 3 …: the last answer stands for all further ones.
test.each<[string, unknown[], number]>([
  ['one without `metaData`, the only one', [{ items: rowsFrom(1, 3) }], 3],
  ['one without `items`, an empty one', [{ metaData: page(1, [], false).metaData }], 0],
  ['none', [null], 0],
  ['one in the middle without rows', [page(1, rowsFrom(1, 2)), page(2, []), page(3, rowsFrom(3, 4), false)], 4],
  ['all with number 1', [page(1, rowsFrom(1, 2)), page(1, rowsFrom(3, 4)), page(1, rowsFrom(5, 6), false)], 6],
  ['the same one again and again', [page(1, rowsFrom(1, 2))], 2],
])('of odd pages, as %s, all rows are read and the end is found', async (_, pages, count) => {
  let calls = 0;
  const read = async (next?: NextPage) => {
    calls++;
    return (pages[(next?.page ?? 1) - 1] ?? pages.at(-1)) as ReturnType<typeof page>;
  };
  const byId = ({ id }: { id: number }) => id;
  const list = await readPages(3, read, byId);
  expect(list).toMatchObject({ items: rowsFrom(1, count), metaData: { hasNextPage: false } });
  expect(await findItem(read, ({ id }) => id === 99)).toBeUndefined();
  expect(calls).toBeLessThan(20);
});

test.each([
  [12, 12, [1, 2, 3]],
  [3, 3, [1]],
  [99, undefined, [1, 2, 3, 4, 5]],
])('record %i is looked for on as many pages as it takes', async (wanted, found, pages) => {
  const { asked, read } = backEnd(rowsFrom(1, 25));
  expect((await findItem(read, ({ id }) => id === wanted))?.id).toBe(found);
  expect(asked).toEqual(pages);
});

test('several pages are read side by side, also of a list that changes meanwhile', async () => {
  const { rows, asked, read } = backEnd(rowsFrom(1, 25));
  let underWay = 0;
  const inFlight: number[] = [];
  const counted = async (next?: NextPage) => {
    inFlight.push(++underWay);
    const page = await read(next);
    underWay--;
    return page;
  };
  const list = await readPages(4, counted, ({ id }) => id);
  expect(list).toMatchObject({ items: rowsFrom(1, 20), metaData: { pageNumber: 4 } });
  expect(asked).toEqual([1, 2, 3, 4]);
  expect(inFlight).toEqual([1, 1, 2, 3]);

  const changing = async (next?: NextPage) => {
    if (next?.page === 3) rows.splice(0, 1);
    return read(next);
  };
  expect((await readPages(9, changing, ({ id }) => id)).items).toEqual(rowsFrom(1, 25));
});
