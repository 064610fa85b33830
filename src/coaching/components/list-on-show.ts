import type { ListOnShow } from '@/ui/lists/use-paged-list';

/** A list that lies in the store whole. `refresh` asks a flow for it. */
export const listOf = <Item extends { id: number }>(items: Item[], refresh: () => void): ListOnShow<Item> => ({
  items,
  phase: 'ready',
  more: 'idle',
  keyOf: ({ id }) => id,
  refresh: async () => refresh(),
  loadMore: () => {},
});
