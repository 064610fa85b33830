import { type ReactElement, useState } from 'react';
import { FlatList, type FlatListProps } from '@/ui/lists/FlatList';
import { NextPageRow } from '@/ui/lists/list-frame';
import { FailedNotice } from '@/ui/page/Notice';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import type { BoardPostInfo } from '../records';
import { PostMenu, type PostMenuProps } from './PostMenu';
import { COUNTS_AS_VIEWED } from './viewed';

type ListProps = Pick<
  FlatListProps<BoardPostInfo>,
  'renderItem' | 'onViewableItemsChanged' | 'onScroll' | 'contentContainerStyle'
>;

export interface BoardHomePresenterProps extends ListProps, PostMenuProps {
  posts: BoardPostInfo[];
  /** The user has pulled the list down. */
  onRefresh: () => void;
  /** Reads the posts again when the user has returned. */
  reload: () => void;
  onEndReached: () => void;
  /** The page that could not be read; the list offers another try. */
  failedPage?: 'first' | 'next' | 'gone';
  /** Whether more posts follow those that are loaded. */
  hasMore?: boolean;
  isLoadingPosts?: boolean;
  listEmptyComponent?: ReactElement;
}

/** On phones, new posts above don't move what somebody is reading. A browser does that by itself. */
const KEEP_PLACE = { minIndexForVisible: 0, autoscrollToTopThreshold: 10 };

const keyOf = ({ id }: BoardPostInfo) => String(id);

/** The scrolling list of posts with their menu. `usePostFeed` supplies all required props except `onRefresh`. */
export function BoardHomePresenter(props: BoardHomePresenterProps) {
  const { posts, onRefresh, reload, isLoadingPosts, listEmptyComponent, onViewableItemsChanged, ...rest } = props;
  const { showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost, failedPage, hasMore, onEndReached, ...list } =
    rest;
  const pull = useRefreshing({ onRefresh, reload, isLoadingPosts });
  // FlatList throws if `onViewableItemsChanged` changes after mount, so the first handler is kept.
  const [onViewed] = useState(() => onViewableItemsChanged);
  return (
    <>
      <FlatList
        {...list}
        data={posts}
        // Cards are tall: a few fill the screen, and three screens to either side are enough for a fast swipe.
        initialNumToRender={4}
        keyExtractor={keyOf}
        ListEmptyComponent={listEmptyComponent}
        ListFooterComponent={
          hasMore && failedPage !== 'first' ? (
            <NextPageRow loadMore={onEndReached} more={failedPage === 'next' ? 'failed' : 'loading'} />
          ) : null
        }
        ListHeaderComponent={
          failedPage === 'first' ? <FailedNotice isRow retry={onRefresh} text="The posts could not be loaded." /> : null
        }
        maintainVisibleContentPosition={KEEP_PLACE}
        // After a failure only the retry button loads more; otherwise the list would retry whenever its height changes.
        onEndReached={failedPage ? undefined : onEndReached}
        onEndReachedThreshold={1}
        onViewableItemsChanged={onViewed}
        refreshControl={<RefreshControl {...pull} />}
        testID="post-list"
        viewabilityConfig={COUNTS_AS_VIEWED}
        windowSize={7}
      />
      <PostMenu {...{ showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost }} />
    </>
  );
}

type Refreshing = Pick<BoardHomePresenterProps, 'onRefresh' | 'reload' | 'isLoadingPosts'>;

/** The indicator shows for a pull only: it moves the posts, and a user who comes back to the page goes on reading. */
function useRefreshing({ onRefresh, reload, isLoadingPosts = false }: Refreshing) {
  const [isPulled, setPulled] = useState(false);
  useRefreshTriggers(['focus', 'network'], () => {
    setPulled(false);
    reload();
  });
  return {
    refreshing: isPulled && isLoadingPosts,
    onRefresh: () => {
      setPulled(true);
      onRefresh();
    },
  };
}
