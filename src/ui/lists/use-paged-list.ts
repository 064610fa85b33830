import { useEffect, useEffectEvent, useState } from 'react';
import { type NextPage, type PagedList, type PageInfo, readOn, readPages } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { type Change, type Reloading, usePageData } from '@/ui/page/use-page-data';

export type { NextPage } from '@/foundation/http/paged-list';

type Key = string | number;

/** The state that `PagedList` renders. A screen whose rows are in the store builds this object itself. */
export interface ListOnShow<Item> {
  items: Item[];
  /**
   * Whether `items` are all that there is. Until then nothing may be counted in them, called missing, or chosen as "all": ask
   * the back end for the whole list.
   */
  isWhole: boolean;
  /** The state of the first page. When there are items, "loading" and "failed" refer to a refresh. */
  phase: 'loading' | 'ready' | 'failed';
  /** It belongs to something that is gone, or this user may not see it any more. Then there are no items. */
  isGone?: boolean;
  /** The state of the next page. */
  more: 'idle' | 'loading' | 'failed';
  keyOf: (item: Item) => Key;
  refresh: () => Promise<unknown>;
  /** Does nothing at the end of the list, and while a page is loading. */
  loadMore: () => void;
}

export interface PagedItems<Item> extends ListOnShow<Item> {
  metaData?: PageInfo;
  /** Edits the loaded rows, for instance after one was liked. */
  change: Change<Item[]>;
  /** Takes a row out, and lowers the list's total with it. */
  remove: (key: Key) => void;
}

interface Loaded<Item> extends PagedList<Item> {
  /** What the last load gave. A later page is discarded if a refresh has replaced this meanwhile. */
  loaded: PagedList<Item>;
  more: ListOnShow<Item>['more'];
  /** The user has taken rows out, so the following ones have moved up into the last page. */
  movedUp?: boolean;
}

const NONE: never[] = [];

export const byId = ({ id }: { id: Key }) => id;

/**
 * A list that the back end answers page by page. `load` is called with the query alone for the first page, and with `next`
 * for a further one. Another query (compared by its content) starts the list anew; replies for an older one are dropped.
 * No row shows twice or is left out, even if rows move from one page to the next meanwhile.
 */
export function usePagedList<Item, Query>(
  query: Query | undefined,
  load: (query: Query, next?: NextPage) => Promise<PagedList<Item>>,
  keyOf: (item: Item) => Key,
  { reloadOn, reloadIf = () => true }: Reloading<NoInfer<Item>[]> = {},
): PagedItems<Item> {
  const unique = (items: Item[]) => [...new Map(items.map((item) => [keyOf(item), item])).values()];

  const withNew = (shown: Item[], items: Item[]) => {
    const shownKeys = new Set(shown.map(keyOf));
    return [...shown, ...unique(items).filter((item) => !shownKeys.has(keyOf(item)))];
  };

  // A reload reads as many pages as are loaded, or the user would lose their place.
  const loadPages = async (query: Query): Promise<Loaded<Item>> => {
    const read = (next?: NextPage) => (next ? load(query, next) : load(query));
    const loaded = await readPages(now()?.metaData.pageNumber ?? 1, read, keyOf);
    return { ...loaded, items: unique(loaded.items), loaded, more: 'idle' };
  };
  const { phase, value, isGone, reload, change, now } = usePageData(query, loadPages, {
    reloadOn,
    reloadIf: ({ items }) => reloadIf(items),
  });

  // Lists report only once that their end is near, so a report that comes during a reload has to be kept.
  const [isMoreWanted, setMoreWanted] = useState(false);
  const onReloaded = useEffectEvent(() => {
    if (isMoreWanted) void loadMore();
    setMoreWanted(false);
  });
  useEffect(() => {
    if (phase === 'ready') onReloaded();
  }, [phase]);

  const loadMore = async () => {
    const list = now();
    if (phase === 'loading') setMoreWanted(list?.metaData.hasNextPage === true);
    if (query === undefined || phase === 'loading' || !list?.metaData.hasNextPage || list.more === 'loading') return;
    const { loaded } = list;
    const answer = (edit: (list: Loaded<Item>) => Loaded<Item>) =>
      change((list) => (list.loaded === loaded ? edit(list) : list));

    change((list) => ({ ...list, more: 'loading' }));
    try {
      const next = await readOn(list, (page) => load(query, page), keyOf);
      answer((list) => ({ ...next, items: withNew(list.items, next.items), loaded, more: 'idle' }));
    } catch (error) {
      noteFailure(error);
      answer((list) => ({ ...list, more: 'failed' }));
    }
  };

  return {
    items: value?.items ?? NONE,
    isWhole: value !== undefined && !value.metaData.hasNextPage,
    metaData: value?.metaData,
    phase,
    isGone,
    more: phase === 'loading' && isMoreWanted ? 'loading' : (value?.more ?? 'idle'),
    keyOf,
    refresh: reload,
    loadMore: () => void loadMore(),
    change: (edit, write) =>
      change((list) => {
        const items = edit(list.items);
        return { ...list, items, movedUp: list.movedUp || items.length < list.items.length };
      }, write),
    remove: (key) =>
      change((list) => {
        const items = list.items.filter((item) => keyOf(item) !== key);
        if (items.length === list.items.length) return list;
        const metaData = { ...list.metaData, totalItemCount: list.metaData.totalItemCount - 1 };
        return { ...list, items, metaData, movedUp: true };
      }),
  };
}
