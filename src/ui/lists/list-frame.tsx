import { type ReactElement, useEffect, useRef } from 'react';
import { ActivityIndicator, type LayoutChangeEvent, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { usePull } from '@/ui/scroll/use-pull';
import type { ListOnShow } from './use-paged-list';

export interface ListViews {
  /** What an empty list says. */
  empty: string | ReactElement;
  /** While the first page loads; without it the page's loader shows. */
  loading?: ReactElement;
  /** Stands above the rows, also while there are none. */
  header?: ReactElement;
}

/** Stands below the rows of a list that is read page by page. */
export function NextPageRow({ more, loadMore }: Pick<ListOnShow<unknown>, 'more' | 'loadMore'>) {
  if (more === 'failed') return <FailedNotice isRow retry={loadMore} text="More could not be loaded." />;
  return (
    <View style={{ justifyContent: 'center', height: 40 }}>
      {more === 'loading' ? <ActivityIndicator accessibilityLabel="Loading more" color={ColorSet.gray5} /> : null}
    </View>
  );
}

/**
 * Asks for the next page at the list's end. The platform reports the end once for each length of the list, and none that
 * nobody can scroll to. So the next page follows by itself where the rows don't fill the screen, and after a page without a
 * row to show, as screens leave some out.
 */
function useEnd({ items, phase, more, isWhole, loadMore }: Omit<ListOnShow<unknown>, 'keyOf'>) {
  const lengthAtEnd = useRef(0);
  const height = useRef(0);
  /** In a browser, a list under another page has no size, and so seems to be at its end. */
  const isHidden = useRef(false);
  const readOn = () => {
    if (phase === 'ready' && more === 'idle' && !isWhole) loadMore();
  };
  useEffect(() => {
    if (items.length === lengthAtEnd.current) readOn();
    else lengthAtEnd.current = 0;
  });
  const onEndReached = () => {
    if (isHidden.current) return;
    lengthAtEnd.current = items.length;
    // Only the retry button reloads a failed page; `onEndReached` fires on every change of the list's height.
    if (more !== 'failed') loadMore();
  };
  return {
    onEndReached,
    onLayout: ({ nativeEvent }: LayoutChangeEvent) => {
      height.current = nativeEvent.layout.height;
    },
    onContentSizeChange: (_width: number, contentHeight: number) => {
      isHidden.current = contentHeight === 0;
      if (isHidden.current || contentHeight > height.current) return;
      lengthAtEnd.current = items.length;
      readOn();
    },
  };
}

/** What the kit's lists have in common: paging, refreshing, and what shows where rows are missing. */
export function useListFrame<Item>(list: ListOnShow<Item>, { empty, loading, header }: ListViews) {
  const { phase, isGone, more, isWhole, refresh, loadMore, items } = list;
  const pull = usePull(refresh);
  const end = useEnd(list);
  const refreshFailed = phase === 'failed' && items.length > 0;

  const missing = {
    loading: loading ?? <PageLoader />,
    failed: <FailedNotice isGone={isGone} retry={phase === 'failed' ? refresh : loadMore} />,
    ready: typeof empty === 'string' ? <Notice text={empty} /> : empty,
  };
  // Only a whole list can be called empty.
  const known = phase !== 'ready' || isWhole ? phase : more === 'failed' ? 'failed' : 'loading';
  return {
    refreshControl: <RefreshControl {...pull} />,
    ...end,
    ListEmptyComponent: missing[known],
    ListHeaderComponent: (
      <>
        {header}
        {refreshFailed ? <FailedNotice isRow retry={refresh} text="The list could not be refreshed." /> : null}
      </>
    ),
    ListFooterComponent: items.length > 0 ? <NextPageRow loadMore={loadMore} more={more} /> : null,
  };
}
