/*
 * Turns the client's events into React state: whether it is online, and which joins and leaves
 * were seen in one channel.
 */
import { useCallback, useEffect, useState, useSyncExternalStore } from 'react';
import type { ChatChannel, ChatClient } from '../client/chat-client';
import type { ChannelContextValue } from './contexts';

export function useOnline(client: ChatClient): boolean {
  const subscribe = useCallback((listener: () => void) => client.on(listener), [client]);
  return useSyncExternalStore(subscribe, () => client.isOnline);
}

/** The chat service keeps no history of joins and leaves, so this collects them only while the channel is open. */
export function useEventHistory(client: ChatClient, channel: ChatChannel) {
  const [history, setHistory] = useState<ChannelContextValue['eventHistory']>({});
  useEffect(
    () =>
      client.on((event) => {
        if (event.cid !== channel.cid || (event.type !== 'member.added' && event.type !== 'member.removed')) return;
        // Events are filed under the newest message at that moment. If that is `m7`, two joins in
        // a row become `{ m7: [first, second] }`. In a channel without messages there is no key,
        // and the event is dropped.
        const after = channel.state.messages.at(-1)?.id;
        const told = { ...event, user: event.member?.user ?? event.user };
        if (after) setHistory((known) => ({ ...known, [after]: [...(known[after] ?? []), told] }));
      }),
    [client, channel],
  );
  return history;
}
