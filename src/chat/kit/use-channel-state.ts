import { useCallback, useSyncExternalStore } from 'react';
import type { ChatChannel } from '../client/chat-client';

/**
 * Something of a channel, kept up to date: `useChannelState(channel, ({ state }) => state.members)`. The view is drawn again
 * only when that changes, so `pick` must not build a new record.
 */
export function useChannelState<Picked>(channel: ChatChannel, pick: (channel: ChatChannel) => Picked): Picked {
  const subscribe = useCallback((listener: () => void) => channel.subscribe(listener), [channel]);
  return useSyncExternalStore(subscribe, () => pick(channel));
}
