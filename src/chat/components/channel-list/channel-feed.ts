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
/** Pages overlap a little: when the user leaves chats while a page is on its way, the others move up. */
const OVERLAP = 3;

export interface FeedState {
  channels: ChatChannel[];
  hasNextPage: boolean;
  /** Until the list has been read for the first time. */
  loadingChannels: boolean;
  refreshing: boolean;
  /** The last reading of the whole list has failed. */
  error: boolean;
  /** The state of the next page. */
  more: 'idle' | 'loading' | 'failed';
}

export const NOT_LOADED: FeedState = {
  channels: [],
  hasNextPage: true,
  loadingChannels: true,
  refreshing: false,
  error: false,
  more: 'idle',
};

export interface ChannelQuery {
  filters: ChatChannelFilter;
  sort: ChatChannelSort;
  options: ChatChannelOptions;
}

/** The interface through which the view and custom event handlers control the channel list. */
export interface ChannelFeed {
  readonly channels: ChatChannel[];
  setChannels(channels: ChatChannel[]): void;
  /** Loads the next page or, with `resync`, reloads all that is listed. */
  queryChannels(resync?: boolean): Promise<void>;
  /** Does nothing at the end of the list, and while another reading runs. */
  loadNextPage(): void;
  /** For each visit: repeats what has failed, and looks for more behind the end. Further pages are left to `loadNextPage`. */
  refresh(): void;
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
  /** So many of the service's channels, from the latest one on, are listed for certain. */
  let covered = 0;

  function set(change: Partial<FeedState>) {
    state = { ...state, ...change };
    if (!isStopped) onChange(state);
  }
  const without = (cid?: string) => state.channels.filter((channel) => channel.cid !== cid);
  /** Channels with messages after `since` stay above it. */
  function putFirst(channel: ChatChannel, since?: string) {
    const isNewer = ({ data }: ChatChannel) => since !== undefined && (data.last_message_at ?? '') > since;
    const others = without(channel.cid);
    set({ channels: [...others.filter(isNewer), channel, ...others.filter((other) => !isNewer(other))] });
  }

  function query(resync = false): Promise<void> {
    if (isStopped) return Promise.resolve();
    if (running) isResyncQueued ||= resync;
    else running = load(resync);
    return running;
  }

  async function load(resync: boolean) {
    set({ refreshing: true });
    let change = await (resync ? readAgain() : readOn());
    while (isResyncQueued && !isStopped) {
      isResyncQueued = false;
      change = { ...change, ...(await readAgain()) };
    }
    running = undefined;
    set({ refreshing: false, ...change });
  }

  async function read(offset: number, limit: number | undefined) {
    const found = await client.queryChannels(filters, sort, { ...options, limit, offset });
    covered = offset + found.length;
    return { found, hasNextPage: limit !== undefined && found.length >= limit };
  }

  async function readAgain(): Promise<Partial<FeedState>> {
    if (state.error && state.channels.length === 0) set({ error: false, loadingChannels: true });
    try {
      // A whole page at least: channels may have been added while the connection was down.
      const limit = Math.max(state.channels.length, options.limit ?? 0) || undefined;
      const { found, hasNextPage } = await read(0, limit);
      if (found[0] && !isStopped) onFirstChannel(found[0]);
      return { channels: found, hasNextPage, loadingChannels: false, error: false, more: 'idle' };
    } catch (error) {
      noteFailure(error);
      return { error: true };
    }
  }

  async function readOn(): Promise<Partial<FeedState>> {
    set({ more: 'loading' });
    try {
      const { found, hasNextPage } = await read(Math.max(0, covered - OVERLAP), options.limit);
      const listed = new Set(state.channels.map(({ cid }) => cid));
      const added = found.filter(({ cid }) => !listed.has(cid));
      return { channels: [...state.channels, ...added], hasNextPage, more: 'idle' };
    } catch (error) {
      noteFailure(error);
      return { more: 'failed' };
    }
  }

  function loadNextPage() {
    if (state.hasNextPage && !running) void query();
  }

  /** Debounced: the first call reads at once, and calls that follow in quick succession cause one more reading at the end. */
  function refresh() {
    const look = () => {
      if (state.error) void query(true);
      else if (!state.hasNextPage || state.more === 'failed') void query();
    };
    const isRepeat = cancelDebounce !== undefined;
    cancelDebounce?.();
    cancelDebounce = afterPause(DEBOUNCE_MS, () => {
      cancelDebounce = undefined;
      if (isRepeat) look();
    });
    if (!isRepeat) look();
  }

  async function getChannel(type: ChatChannel['type'], id: string) {
    const channel = client.channel(type, id);
    await channel.watch();
    return channel;
  }

  async function handleEvent(event: ChatEventInfo) {
    if (event.type === 'connection.recovered') return query(true);
    // The response to a running query may be older than this event, and would undo it.
    while (running) await running;
    const cid = event.cid ?? event.channel?.cid;
    if (!cid || isStopped) return;
    const id = channelIdOf(cid);
    const add = async () => {
      const channel = await quietly(getChannel('messaging', id));
      // Others may have got messages while this one was read.
      if (channel) putFirst(channel, event.created_at);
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
        covered = Math.max(0, covered - 1);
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
    refresh,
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
