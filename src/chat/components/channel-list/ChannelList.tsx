import { type ComponentType, useCallback, useEffect, useRef, useState } from 'react';
import { Boundary } from '@/ui/page/Boundary';
import { useChatContext } from '../../kit/Chat';
import { ChannelListMessenger, type ChannelListViewProps, type ChannelListViews } from './ChannelListMessenger';
import {
  type ChannelEventHandlers,
  type ChannelFeed,
  type ChannelQuery,
  followChannels,
  NOT_LOADED,
} from './channel-feed';
import { LoadingErrorIndicator } from './indicators';

/** A new object for `filters`, `sort` or `options` reloads the list, so they must be memoised. */
interface ChannelListProps extends Partial<ChannelQuery>, ChannelEventHandlers, ChannelListViews {
  onSelect: ChannelListViewProps['setActiveChannel'];
  /** Each time this becomes true, the list looks for what it lacks, except for further pages. */
  refresh?: boolean;
  /** Each time this becomes true, all that is listed is read again. Its rows stay meanwhile. */
  resync?: boolean;
  List?: ComponentType<ChannelListViewProps>;
}

const NONE = {};

/** The live list of the user's channels. It must be inside `Chat`, and reloads when the client changes. */
export function ChannelList(props: ChannelListProps) {
  const {
    filters = NONE,
    sort = NONE,
    options = NONE,
    onSelect,
    refresh,
    resync,
    List = ChannelListMessenger,
    ...rest
  } = props;
  const { LoadingErrorIndicator: Failed = LoadingErrorIndicator } = props;
  const { client, setActiveChannel } = useChatContext();
  const [state, setState] = useState(NOT_LOADED);
  const feed = useRef<ChannelFeed>(undefined);
  const handlers = useRef<ChannelEventHandlers>(props);
  const loadNextPage = useCallback(() => feed.current?.loadNextPage(), []);
  const queryChannels = useCallback(async () => feed.current?.queryChannels(true), []);

  useEffect(() => {
    handlers.current = props;
  });
  useEffect(() => {
    const listener = { onChange: setState, onFirstChannel: setActiveChannel, handlers: () => handlers.current };
    feed.current = followChannels(client, { filters, sort, options }, listener);
    return feed.current.stop;
  }, [client, filters, sort, options, setActiveChannel]);
  useEffect(() => {
    if (refresh) feed.current?.refresh();
  }, [refresh]);
  useEffect(() => {
    if (resync) void queryChannels();
  }, [resync, queryChannels]);

  return (
    <Boundary fallback={<Failed listType="channel" />} subject={client}>
      <List
        {...rest}
        {...state}
        client={client}
        loadNextPage={loadNextPage}
        queryChannels={queryChannels}
        setActiveChannel={onSelect}
      />
    </Boundary>
  );
}
