import * as z from 'zod';
import type { PagedList } from '@/foundation/http/paged-list';

/** The query of every paged call. The app also sends the total that it knows, which is ignored. */
export const pageQuery = z.object({
  page: z.coerce.number().int().min(1).default(1),
  limit: z.coerce.number().int().min(1).max(10_000).default(20),
});

export type PageQuery = z.infer<typeof pageQuery>;

/** One page of a list. The whole list goes in, in its order; only what is on the page is made into records. */
export function pageOf<Item, Sent>(
  items: readonly Item[],
  { page, limit }: PageQuery,
  toRecord: (item: Item) => Sent,
): PagedList<Sent> {
  const pageCount = Math.ceil(items.length / limit);
  return {
    items: items.slice((page - 1) * limit, page * limit).map(toRecord),
    metaData: {
      pageNumber: page,
      pageCount,
      totalItemCount: items.length,
      hasNextPage: page < pageCount,
      isLastPage: page >= pageCount,
    },
  };
}
