import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { afterPause } from '@/foundation/time/pause';
import { channelIdOf } from '../../channel-ids';
import type {
  ChatChannel,
  ChatChannelFilter,
  ChatChannelOptions,
  ChatChannelSort,
  ChatClient,
} from '../../client/chat-client';
import type { ChatEventInfo } from '../../records';

const DEBOUNCE_MS = 2000;

export const NOT_LOADED = {
  channels: [] as ChatChannel[],
  hasNextPage: true,
  loadingChannels: true,
  refreshing: false,
  error: false,
};
export type FeedState = typeof NOT_LOADED;

export interface ChannelQuery {
  filters: ChatChannelFilter;
  sort: ChatChannelSort;
  options: ChatChannelOptions;
}

/** The interface through which the view and custom event handlers control the channel list. */
export interface ChannelFeed {
  readonly channels: ChatChannel[];
  setChannels(channels: ChatChannel[]): void;
  /** Loads the next page or, with `resync`, reloads the whole list. */
  queryChannels(resync?: boolean): Promise<void>;
  loadNextPage(): void;
  /** The channel's handle, once it is loaded and live. */
  getChannel(type: ChatChannel['type'], id: string): Promise<ChatChannel>;
  moveChannelUp(cid: string): void;
  stop(): void;
}

type EventHandler = (list: ChannelFeed, event: ChatEventInfo) => void | Promise<void>;

export interface ChannelEventHandlers {
  /** Replaces the default for a message in a channel that is not loaded, which puts the channel at the top. */
  onMessageNew?: EventHandler;
  /** Replaces the default, which puts the channel at the top. */
  onAddedToChannel?: EventHandler;
  /** Replaces the default, which removes the channel from the list. */
  onRemovedFromChannel?: EventHandler;
  /** Called after the channel's data has been updated. */
  onChannelUpdated?: EventHandler;
}

interface FeedListener {
  onChange: (state: FeedState) => void;
  /** Called with the first channel whenever the first page has loaded. */
  onFirstChannel: (channel: ChatChannel) => void;
  /** Called for each event, so that the handlers can change without restarting the list. */
  handlers: () => ChannelEventHandlers;
}

/** Keeps the user's channels in the order of their latest activity, until it is stopped. */
export function followChannels(
  client: ChatClient,
  { filters, sort, options }: ChannelQuery,
  { onChange, onFirstChannel, handlers }: FeedListener,
): ChannelFeed {
  let state = NOT_LOADED;
  let isStopped = false;
  let cancelDebounce: (() => void) | undefined;
  let isResyncQueued = false;
  let running: Promise<void> | undefined;

  function set(change: Partial<FeedState>) {
    state = { ...state, ...change };
    if (!isStopped) onChange(state);
  }
  const without = (cid?: string) => state.channels.filter((channel) => channel.cid !== cid);
  const putFirst = (channel: ChatChannel) => set({ channels: [channel, ...without(channel.cid)] });

  async function query(resync = false) {
    if (isStopped) return;
    if (state.refreshing) {
      isResyncQueued ||= resync;
      return;
    }
    running = load(resync);
    await running;
  }

  async function load(isResync: boolean) {
    // After a failure, channels at the top may be missing too.
    const resync = isResync || state.error;
    const isRetry = state.error && state.channels.length === 0;
    set({ refreshing: true, ...(isRetry && { error: false, loadingChannels: true }) });
    try {
      const offset = resync ? 0 : state.channels.length;
      // A resync reads a whole page at least: channels may have been added while the connection was down.
      const limit = resync ? Math.max(state.channels.length, options.limit ?? 0) || undefined : options.limit;
      const found = await client.queryChannels(filters, sort, { ...options, limit, offset });
      if (isStopped) return;
      if (offset === 0 && found[0]) onFirstChannel(found[0]);
      const kept = resync ? [] : state.channels;
      const listed = new Set(kept.map(({ cid }) => cid));
      const added = found.filter(({ cid }) => !listed.has(cid));
      set({
        channels: [...kept, ...added],
        hasNextPage: limit !== undefined && added.length >= limit,
        loadingChannels: false,
        error: false,
      });
    } catch (error) {
      noteFailure(error);
      set({ error: true });
    }
    set({ refreshing: false });
    if (isResyncQueued) {
      isResyncQueued = false;
      await query(true);
    }
  }

  /**
   * Debounced: the first call loads at once, and calls that follow in quick succession cause one more load at the end.
   */
  function loadNextPage() {
    const isRepeat = cancelDebounce !== undefined;
    cancelDebounce?.();
    cancelDebounce = afterPause(DEBOUNCE_MS, () => {
      cancelDebounce = undefined;
      if (isRepeat) void query();
    });
    if (!isRepeat) void query();
  }

  async function getChannel(type: ChatChannel['type'], id: string) {
    const channel = client.channel(type, id);
    await channel.watch();
    return channel;
  }

  async function handleEvent(event: ChatEventInfo) {
    if (event.type === 'connection.recovered') return query(true);
    // The response to a running query may be older than this event, and would undo it.
    await running;
    const cid = event.cid ?? event.channel?.cid;
    if (!cid || isStopped) return;
    const id = channelIdOf(cid);
    const add = async () => {
      const channel = await quietly(getChannel('messaging', id));
      if (channel) putFirst(channel);
      else await query(true);
    };
    const drop = () => set({ channels: without(cid) });
    const { onMessageNew = add, onAddedToChannel = add, onRemovedFromChannel = drop, onChannelUpdated } = handlers();
    switch (event.type) {
      case 'message.new':
        // Also for a channel that is not listed: once another screen has loaded it, no "notification.message_new"
        // comes.
        return putFirst(client.channel('messaging', id));
      case 'notification.message_new':
        return onMessageNew(feed, event);
      case 'notification.added_to_channel':
        return onAddedToChannel(feed, event);
      case 'notification.removed_from_channel':
        return onRemovedFromChannel(feed, event);
      case 'channel.updated':
        return onChannelUpdated?.(feed, event);
    }
  }

  const unsubscribe = client.on((event) => void handleEvent(event).catch(noteFailure));
  const feed: ChannelFeed = {
    get channels() {
      return state.channels;
    },
    setChannels: (channels) => set({ channels }),
    queryChannels: query,
    loadNextPage,
    getChannel,
    moveChannelUp(cid) {
      const listed = state.channels.find((channel) => channel.cid === cid);
      if (listed) putFirst(listed);
    },
    stop() {
      isStopped = true;
      unsubscribe();
      cancelDebounce?.();
    },
  };
  void query(true);
  return feed;
}
