import { useMemo } from 'react';
import { NothingToTell } from '@/foundation/flows/outcome';
import { noteFailure } from '@/foundation/reporting/faults';
import { byId, type ListOnShow } from '@/ui/lists/use-paged-list';
import { usePageData } from '@/ui/page/use-page-data';

type Row = { id: number };

interface Stored<Item> {
  items: Item[];
  hasNextPage?: boolean;
  /** Both await the flow that puts a page into the store. */
  readFirst: () => Promise<void>;
  readNext: () => Promise<void>;
}

/** A request that a newer one has replaced has not failed: the newer one fills the list. */
const unlessReplaced = (error: unknown) => {
  if (!(error instanceof NothingToTell)) throw error;
};

/** For `PagedList`: rows that a flow keeps in the store. Each `query` reads the first page; without one the list waits. */
export function useStoredList<Item extends Row>(query: object | undefined, stored: Stored<Item>): ListOnShow<Item> {
  const { items, hasNextPage, readFirst, readNext } = stored;
  const { phase, value, reload, change, now } = usePageData(query, async () => {
    await readFirst().catch(unlessReplaced);
    return { more: 'idle' as ListOnShow<Item>['more'] };
  });
  // Two pages hold the same row when the list has grown between their reads.
  const unique = useMemo(() => [...new Map(items.map((item) => [item.id, item])).values()], [items]);

  const loadMore = async () => {
    if (!hasNextPage || phase === 'loading' || !now() || now()?.more === 'loading') return;
    change(() => ({ more: 'loading' }));
    try {
      await readNext().catch(unlessReplaced);
      change(() => ({ more: 'idle' }));
    } catch (error) {
      noteFailure(error);
      change(() => ({ more: 'failed' }));
    }
  };

  return {
    items: query ? unique : [],
    phase,
    more: value?.more ?? 'idle',
    keyOf: byId,
    refresh: reload,
    loadMore: () => void loadMore(),
  };
}
