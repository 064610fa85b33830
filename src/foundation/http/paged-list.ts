/** One page of a list, as the back end answers it. */
export interface PagedList<Item> {
  items: Item[];
  metaData: PageInfo;
}

export interface PageInfo {
  /** The number of this page, from 1. */
  pageNumber: number;
  /** How many pages there are at the page size asked for. */
  pageCount: number;
  totalItemCount: number;
  hasNextPage: boolean;
  isLastPage: boolean;
}
