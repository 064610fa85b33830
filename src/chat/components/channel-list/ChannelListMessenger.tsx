import { type ComponentType, memo, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList } from '@/ui/lists/FlatList';
import { withChatContext } from '../contexts';
import { ChannelPreview, type PreviewProps } from './ChannelPreview';
import { ChannelPreviewMessenger } from './ChannelPreviewMessenger';
import type { FeedState } from './channel-feed';
import { EmptyStateIndicator, type IndicatorProps, LoadingErrorIndicator, LoadingIndicator } from './indicators';

export interface ChannelListViews {
  Preview?: ComponentType<PreviewProps>;
  LoadingIndicator?: ComponentType<IndicatorProps>;
  LoadingErrorIndicator?: ComponentType<IndicatorProps>;
  EmptyStateIndicator?: ComponentType<IndicatorProps>;
  /** How near the end the next page is asked for, in heights of the list. */
  loadMoreThreshold?: number;
}

export interface ChannelListViewProps
  extends FeedState,
    ChannelListViews,
    Pick<PreviewProps, 'client' | 'setActiveChannel'> {
  loadNextPage: () => void;
  /** Called when the list is pulled down. */
  queryChannels?: () => void;
}

function BaseChannelListMessenger(props: ChannelListViewProps) {
  const {
    client,
    setActiveChannel,
    loadNextPage,
    queryChannels,
    loadMoreThreshold = 2,
    Preview = ChannelPreviewMessenger,
    LoadingIndicator: Loading = LoadingIndicator,
    LoadingErrorIndicator: Failed = LoadingErrorIndicator,
    EmptyStateIndicator: Empty = EmptyStateIndicator,
  } = props;
  // The query is debounced, so the refresh spinner stays until a response has replaced the channels.
  const [channelsAtPull, setChannelsAtPull] = useState<FeedState['channels']>();
  if (channelsAtPull && (channelsAtPull !== props.channels || props.error) && !props.refreshing)
    setChannelsAtPull(undefined);
  const pullDownRefreshing = channelsAtPull !== undefined;

  // Rows that are there stay readable during an outage.
  if (props.error && props.channels.length === 0) return <Failed listType="channel" />;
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
        if (pullDownRefreshing || !queryChannels) return;
        setChannelsAtPull(props.channels);
        queryChannels();
      }}
      refreshing={pullDownRefreshing}
      renderItem={({ item }) => <ChannelPreview {...{ client, setActiveChannel, Preview }} channel={item} />}
      showsVerticalScrollIndicator={false}
    />
  );
}

/** Draws a `ChannelList`: failed, loading, empty, or its rows. */
export const ChannelListMessenger = withChatContext<ChannelListViewProps>(memo(BaseChannelListMessenger));

const styles = StyleSheet.create({ content: { paddingTop: 10 } });
