/*
 * Gives rows that come in one answer the shape of a list whose next page never comes.
 */
import type { PageData } from '@/ui/page/use-page-data';
import { byId, type ListOnShow } from './use-paged-list';

/** Adapts an unpaged `usePageData` result for `PagedList`. */
export const wholeList = <Item extends { id: number }>({
  value,
  phase,
  isGone,
  reload,
}: Pick<PageData<Item[]>, 'value' | 'phase' | 'reload'> & Pick<ListOnShow<Item>, 'isGone'>): ListOnShow<Item> => ({
  items: value ?? [],
  isWhole: phase === 'ready' || value !== undefined,
  phase,
  isGone,
  more: 'idle',
  keyOf: byId,
  refresh: reload,
  // Reaching the end of the rows asks for nothing.
  loadMore: () => {},
});
