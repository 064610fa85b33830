import { type ComponentType, memo } from 'react';
import { StyleSheet, type ViewStyle } from 'react-native';
import { system } from '@/platform/system';
import { PagedList } from '@/ui/lists/PagedList';
import type { ChatChannel } from '../../client/chat-client';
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
  /** Reads all that is listed again, as when the list is pulled down. */
  queryChannels: () => Promise<void>;
}

const cidOf = ({ cid }: ChatChannel) => cid;

function BaseChannelListMessenger(props: ChannelListViewProps) {
  const {
    client,
    setActiveChannel,
    channels,
    hasNextPage,
    error,
    more,
    loadNextPage,
    queryChannels,
    loadMoreThreshold = 2,
    Preview = ChannelPreviewMessenger,
    LoadingIndicator: Loading = LoadingIndicator,
    LoadingErrorIndicator: Failed = LoadingErrorIndicator,
    EmptyStateIndicator: Empty = EmptyStateIndicator,
  } = props;
  // Rows that are there stay readable during an outage.
  if (error && channels.length === 0) return <Failed listType="channel" />;
  if (props.loadingChannels) return <Loading listType="channel" />;
  const list = {
    items: channels,
    isWhole: !hasNextPage,
    phase: error ? 'failed' : 'ready',
    // Each visit looks behind the end of a whole list too. Nobody has to hear how that went.
    more: hasNextPage ? more : 'idle',
    keyOf: cidOf,
    refresh: queryChannels,
    loadMore: loadNextPage,
  } as const;
  return (
    <PagedList
      contentContainerStyle={styles.content}
      empty={<Empty listType="channel" />}
      list={list}
      onEndReachedThreshold={loadMoreThreshold}
      renderItem={(channel) => <ChannelPreview {...{ client, setActiveChannel, Preview, channel }} />}
      showsVerticalScrollIndicator={false}
      style={keepsOffset}
    />
  );
}

/** Draws a `ChannelList`: failed, loading, empty, or its rows. */
export const ChannelListMessenger = withChatContext<ChannelListViewProps>(memo(BaseChannelListMessenger));

const styles = StyleSheet.create({ content: { paddingTop: 10 } });

/** Otherwise a browser follows a row that moves to the top, and takes along somebody who has scrolled down. */
const keepsOffset = system === 'other' ? ({ overflowAnchor: 'none' } as ViewStyle) : undefined;
