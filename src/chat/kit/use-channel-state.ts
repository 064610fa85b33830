import { useCallback, useSyncExternalStore } from 'react';
import type { ChatChannel } from '../client/chat-client';

/**
 * Subscribes to a part of a channel: `useChannelState(channel, ({ state }) => state.members)`. The component re-renders
 * when the result changes identity, so `pick` must not create a new object.
 */
export function useChannelState<Picked>(channel: ChatChannel, pick: (channel: ChatChannel) => Picked): Picked {
  const subscribe = useCallback((listener: () => void) => channel.subscribe(listener), [channel]);
  return useSyncExternalStore(subscribe, () => pick(channel));
}
