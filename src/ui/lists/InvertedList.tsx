import { useCallback, useImperativeHandle, useRef } from 'react';
import type { FlatList as ListHandle, ViewToken } from 'react-native';
import { useLatest } from '@/ui/page/use-latest';
import { FlatList } from './FlatList';
import { END_THRESHOLD, FOLLOWS_WITHIN, type InvertedListProps } from './inverted-list';

const KEEP_PLACE = { minIndexForVisible: 0, autoscrollToTopThreshold: FOLLOWS_WITHIN };

/** A list that grows upwards from its newest row. Rows that are added at either end never move what somebody is reading. */
export function InvertedList<Item>(props: InvertedListProps<Item>) {
  const { ref, header, renderItem, onScroll, onTopItem, onEndReachedThreshold = END_THRESHOLD, ...rest } = props;
  const list = useRef<ListHandle<Item>>(null);
  useImperativeHandle(ref, () => ({ scrollToNewest: () => list.current?.scrollToOffset({ offset: 0 }) }), []);

  // `FlatList` throws when `onViewableItemsChanged` changes between renders.
  const latestOnTopItem = useLatest(onTopItem);
  const onViewable = useCallback(
    ({ viewableItems }: { viewableItems: ViewToken<Item>[] }) => {
      const top = viewableItems.at(-1);
      if (top) latestOnTopItem.current?.(top.item);
    },
    [latestOnTopItem],
  );

  return (
    <FlatList
      {...rest}
      inverted
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      ListFooterComponent={header}
      maintainVisibleContentPosition={KEEP_PLACE}
      onEndReachedThreshold={onEndReachedThreshold}
      onScroll={({ nativeEvent }) => onScroll?.(nativeEvent.contentOffset.y > FOLLOWS_WITHIN)}
      onViewableItemsChanged={onViewable}
      ref={list}
      renderItem={({ item }) => renderItem(item)}
    />
  );
}
