import type { PageData } from '@/ui/page/use-page-data';
import { byId, type ListOnShow } from './use-paged-list';

/** Adapts an unpaged `usePageData` result for `PagedList`. */
export const wholeList = <Item extends { id: number }>({
  value,
  phase,
  reload,
}: Pick<PageData<Item[]>, 'value' | 'phase' | 'reload'>): ListOnShow<Item> => ({
  items: value ?? [],
  isWhole: phase === 'ready' || value !== undefined,
  phase,
  more: 'idle',
  keyOf: byId,
  refresh: reload,
  loadMore: () => {},
});
