import { type ReactElement, useState } from 'react';
import { FlatList, type FlatListProps } from '@/ui/lists/FlatList';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import type { BoardPostInfo } from '../records';
import { PostMenu, type PostMenuProps } from './PostMenu';

type ListProps = Pick<
  FlatListProps<BoardPostInfo>,
  | 'renderItem'
  | 'onEndReached'
  | 'onViewableItemsChanged'
  | 'onScroll'
  | 'ListHeaderComponent'
  | 'ListFooterComponent'
  | 'contentContainerStyle'
>;

export interface BoardHomePresenterProps extends ListProps, PostMenuProps {
  posts: BoardPostInfo[];
  onRefresh: () => void;
  /** Shows the refresh indicator. */
  isLoadingPosts?: boolean;
  listEmptyComponent?: ReactElement;
}

const COUNTS_AS_VIEWED = { minimumViewTime: 600, viewAreaCoveragePercentThreshold: 50 };

const keyOf = ({ id }: BoardPostInfo) => String(id);

/** The scrolling list of posts with their menu. `usePostFeed` gives it all but the refreshing. */
export function BoardHomePresenter(props: BoardHomePresenterProps) {
  const { posts, onRefresh, isLoadingPosts = false, listEmptyComponent, onViewableItemsChanged, ...rest } = props;
  const { showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost, ...list } = rest;
  // A list throws when it is handed another view handler than its first.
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
        onEndReachedThreshold={1}
        onViewableItemsChanged={onViewed}
        refreshControl={<RefreshControl onRefresh={onRefresh} refreshing={isLoadingPosts} />}
        testID="post-list"
        viewabilityConfig={COUNTS_AS_VIEWED}
        windowSize={7}
      />
      <PostMenu {...{ showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost }} />
    </>
  );
}
