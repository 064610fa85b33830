import { type RefObject, useEffect, useRef, useState } from 'react';
import { watchAppState } from '@/platform/foreground';
import type { InvertedListHandle } from '@/ui/lists/inverted-list';
import { useChannelContext } from '../contexts';

/**
 * Follows where the user reads. What others write is marked as read while the newest message is on show; for somebody who
 * reads further up it stays unread, and `hasNewBelow` tells so. The user's own message brings the list down.
 */
export function useReading(list: RefObject<InvertedListHandle | null>, isShown: boolean) {
  const { client, channel, messages, online, markRead } = useChannelContext();
  const [isAway, setAway] = useState(false);
  const [isInFront, setInFront] = useState(true);
  useEffect(() => watchAppState((state) => setInFront(state === 'active')), []);

  const newestId = messages.findLast(({ user }) => user.id !== client.userID)?.id;
  const seenId = useRef(newestId);
  const isReading = isShown && isInFront && online && !isAway;
  // Not by the unread count: a call that fails puts that back, and would be repeated without end.
  useEffect(() => {
    if (!isAway) seenId.current = newestId;
    if (isReading && channel.countUnread() > 0) void markRead();
  }, [newestId, isAway, isReading, channel, markRead]);

  const last = messages.at(-1);
  const sendingId = last?.status === 'sending' ? last.id : undefined;
  useEffect(() => {
    if (sendingId) list.current?.scrollToNewest();
  }, [sendingId, list]);

  return { setAway, hasNewBelow: isAway && newestId !== seenId.current && channel.countUnread() > 0 };
}
