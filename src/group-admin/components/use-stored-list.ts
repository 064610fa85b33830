import { useMemo, useState } from 'react';
import { NothingToTell } from '@/foundation/flows/outcome';
import type { PageInfo } from '@/foundation/http/paged-list';
import { noteFailure } from '@/foundation/reporting/faults';
import { byId, type ListOnShow } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';

type Row = { id: number };

interface Stored<Item> {
  items: Item[];
  /** Paging data of the last page that was loaded. */
  lastPage?: PageInfo | null;
  /** Both await the flow that puts rows into the store. A reload asks for as many pages as are on show. */
  readFirst: (pages: number) => Promise<void>;
  readNext: (page: number) => Promise<void>;
}

/** A request that a newer one has replaced has not failed: the newer one fills the list. */
const ignoreSuperseded = (error: unknown) => {
  if (!(error instanceof NothingToTell)) throw error;
};

/** For `PagedList`: rows that a flow keeps in the store. Each `query` reads the first page; without one the list waits. */
export function useStoredList<Item extends Row>(query: object | undefined, stored: Stored<Item>): ListOnShow<Item> {
  const { items, lastPage, readFirst, readNext } = stored;
  const load = async () => {
    await readFirst(now() ? (lastPage?.pageNumber ?? 1) : 1).catch(ignoreSuperseded);
    return { more: 'idle' as ListOnShow<Item>['more'] };
  };
  const { phase, value, isGone, reload, change, now } = usePageData(query, load);
  // A row can appear on two pages if the list grew between the two requests.
  const unique = useMemo(() => [...new Map(items.map((item) => [item.id, item])).values()], [items]);

  const [atLastRead, setAtLastRead] = useState({ lastPage, count: items.length });
  if (atLastRead.lastPage !== lastPage) setAtLastRead({ lastPage, count: items.length });

  const loadMore = async () => {
    if (!lastPage?.hasNextPage || phase === 'loading' || !now() || now()?.more === 'loading') return;
    change(() => ({ more: 'loading' }));
    // After a deletion the following rows have moved up into the last page, which is therefore read again.
    const page = lastPage.pageNumber + (items.length < atLastRead.count ? 0 : 1);
    try {
      await readNext(page).catch(ignoreSuperseded);
      change(() => ({ more: 'idle' }));
    } catch (error) {
      noteFailure(error);
      change(() => ({ more: 'failed' }));
    }
  };

  return {
    items: query && !isGone ? unique : [],
    isWhole: value !== undefined && !lastPage?.hasNextPage,
    phase,
    isGone,
    more: value?.more ?? 'idle',
    keyOf: byId,
    refresh: reload,
    loadMore: () => void loadMore(),
  };
}
