import { type ComponentType, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList } from '@/ui/lists/FlatList';
import { ChannelPreviewMessenger, type ChannelPreviewProps } from './ChannelPreviewMessenger';
import type { FeedState } from './channel-feed';
import { EmptyStateIndicator, type IndicatorProps, LoadingErrorIndicator, LoadingIndicator } from './indicators';

export interface ChannelListViews {
  Preview?: ComponentType<ChannelPreviewProps>;
  LoadingIndicator?: ComponentType<IndicatorProps>;
  LoadingErrorIndicator?: ComponentType<IndicatorProps>;
  EmptyStateIndicator?: ComponentType<IndicatorProps>;
  /** How near the end the next page is asked for, in heights of the list. */
  loadMoreThreshold?: number;
}

export interface ChannelListViewProps extends FeedState, ChannelListViews {
  loadNextPage: () => void;
  setActiveChannel: ChannelPreviewProps['setActiveChannel'];
}

/** Draws a `ChannelList`: failed, loading, empty, or its rows. */
export function ChannelListMessenger(props: ChannelListViewProps) {
  const {
    loadNextPage,
    loadMoreThreshold = 2,
    Preview = ChannelPreviewMessenger,
    LoadingIndicator: Loading = LoadingIndicator,
    LoadingErrorIndicator: Failed = LoadingErrorIndicator,
    EmptyStateIndicator: Empty = EmptyStateIndicator,
  } = props;
  // A pull's query may start only after a pause, so its spinner stays until a reply has renewed the channels.
  const [pulledAt, setPulledAt] = useState<FeedState['channels']>();
  if (pulledAt && (pulledAt !== props.channels || props.error) && !props.refreshing) setPulledAt(undefined);

  if (props.error) return <Failed listType="channel" />;
  if (props.loadingChannels) return <Loading listType="channel" />;
  return (
    <FlatList
      contentContainerStyle={styles.content}
      data={props.channels}
      keyExtractor={({ cid }) => cid}
      ListEmptyComponent={<Empty listType="channel" />}
      onEndReached={loadNextPage}
      onEndReachedThreshold={loadMoreThreshold}
      onRefresh={() => {
        setPulledAt(props.channels);
        loadNextPage();
      }}
      refreshing={pulledAt !== undefined}
      renderItem={({ item }) => <Preview channel={item} setActiveChannel={props.setActiveChannel} />}
      showsVerticalScrollIndicator={false}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 10 } });
