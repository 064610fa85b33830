import { noteFailure } from '@/foundation/reporting/faults';
import { afterPause } from '@/foundation/time/pause';
import type { ChatChannel, ChatChannelFilter, ChatClient } from '../../client/chat-client';
import type { ChatEventInfo } from '../../records';

const LIMIT = 99_999;
const QUIET_MS = 2000;

export const NOT_LOADED = { channels: [] as ChatChannel[], loadingChannels: true, refreshing: false, error: false };
export type FeedState = typeof NOT_LOADED;

/** Keeps the user's channels in the order of their latest activity, until it is stopped. */
export function followChannels(client: ChatClient, filters: ChatChannelFilter, onChange: (state: FeedState) => void) {
  let state = NOT_LOADED;
  let isStopped = false;
  let endWait: (() => void) | undefined;
  let owesResync = false;

  function set(change: Partial<FeedState>) {
    state = { ...state, ...change };
    if (!isStopped) onChange(state);
  }
  const without = (cid?: string) => state.channels.filter((channel) => channel.cid !== cid);
  const putFirst = (channel: ChatChannel) => set({ channels: [channel, ...without(channel.cid)] });

  async function query(resync = false) {
    if (isStopped) return;
    if (state.refreshing) {
      owesResync ||= resync;
      return;
    }
    set({ refreshing: true });
    try {
      // A resync reads all: channels may have been added while the connection was down.
      const options = { state: true, watch: true, limit: LIMIT, offset: resync ? 0 : state.channels.length };
      const found = await client.queryChannels(filters, { last_message_at: -1 }, options);
      const kept = resync ? [] : state.channels;
      const listed = new Set(kept.map(({ cid }) => cid));
      set({
        channels: [...kept, ...found.filter(({ cid }) => !listed.has(cid))],
        loadingChannels: false,
        error: false,
      });
    } catch (error) {
      noteFailure(error);
      set({ error: true });
    }
    set({ refreshing: false });
    if (owesResync) {
      owesResync = false;
      await query(true);
    }
  }

  /** Asks at once; further calls in quick succession become one, when they have ended. */
  function loadMore() {
    const isRepeat = endWait !== undefined;
    endWait?.();
    endWait = afterPause(QUIET_MS, () => {
      endWait = undefined;
      if (isRepeat) void query();
    });
    if (!isRepeat) void query();
  }

  async function hear(event: ChatEventInfo) {
    const cid = event.cid ?? event.channel?.cid;
    if (event.type === 'connection.recovered') return query(true);
    if (!cid) return;
    if (event.type === 'notification.removed_from_channel') return set({ channels: without(cid) });
    if (!['message.new', 'notification.message_new', 'notification.added_to_channel'].includes(event.type)) return;
    const channel = client.channel('messaging', cid.replace('messaging:', ''));
    if (event.type !== 'message.new') await channel.watch();
    putFirst(channel);
  }

  const stopHearing = client.on((event) => void hear(event).catch(noteFailure));
  void query(true);
  return {
    loadMore,
    stop() {
      isStopped = true;
      stopHearing();
      endWait?.();
    },
  };
}
