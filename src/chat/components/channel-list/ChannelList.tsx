import { type ComponentType, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { FlatList } from '@/ui/lists/FlatList';
import type { ChatChannel, ChatChannelFilter } from '../../client/chat-client';
import { useChatContext } from '../../kit/Chat';
import { ChannelPreviewMessenger, type ChannelPreviewProps } from './ChannelPreviewMessenger';
import { followChannels, NOT_LOADED } from './channel-feed';
import { EmptyStateIndicator, type IndicatorProps, LoadingErrorIndicator, LoadingIndicator } from './indicators';

interface ChannelListProps {
  /** Another record starts the list anew, so it must be memoised. */
  filters: ChatChannelFilter;
  onSelect: (channel: ChatChannel) => void;
  /** Each time this turns true, the list asks for channels that it lacks. */
  refresh?: boolean;
  Preview?: ComponentType<ChannelPreviewProps>;
  LoadingIndicator?: ComponentType<IndicatorProps>;
}

/** The live list of the user's channels. It stands inside `Chat`, and starts anew with each client. */
export function ChannelList(props: ChannelListProps) {
  const {
    filters,
    onSelect,
    refresh,
    Preview = ChannelPreviewMessenger,
    LoadingIndicator: Loading = LoadingIndicator,
  } = props;
  const { client } = useChatContext();
  const [state, setState] = useState(NOT_LOADED);
  const [pulledAt, setPulledAt] = useState<typeof state>();
  const feed = useRef<ReturnType<typeof followChannels>>(undefined);

  useEffect(() => {
    feed.current = followChannels(client, filters, setState);
    return feed.current.stop;
  }, [client, filters]);
  useEffect(() => {
    if (refresh) feed.current?.loadMore();
  }, [refresh]);
  if (pulledAt && pulledAt !== state && !state.refreshing) setPulledAt(undefined);

  if (state.error) return <LoadingErrorIndicator listType="channel" />;
  if (state.loadingChannels) return <Loading listType="channel" />;
  return (
    <FlatList
      contentContainerStyle={styles.content}
      data={state.channels}
      keyExtractor={({ cid }) => cid}
      ListEmptyComponent={<EmptyStateIndicator listType="channel" />}
      onEndReached={() => feed.current?.loadMore()}
      onEndReachedThreshold={2}
      onRefresh={() => {
        setPulledAt(state);
        feed.current?.loadMore();
      }}
      refreshing={pulledAt !== undefined}
      renderItem={({ item }) => <Preview channel={item} setActiveChannel={onSelect} />}
      showsVerticalScrollIndicator={false}
    />
  );
}

const styles = StyleSheet.create({ content: { paddingTop: 10 } });
