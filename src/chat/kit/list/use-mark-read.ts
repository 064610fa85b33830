import { type RefObject, useEffect, useRef, useState } from 'react';
import { watchAppState } from '@/platform/foreground';
import type { InvertedListHandle } from '@/ui/lists/inverted-list';
import { useChannelContext } from '../contexts';

/**
 * Marks incoming messages as read while the newest one is visible. If the user has scrolled up, they stay unread and
 * `hasNewBelow` is true. Sending a message scrolls to the bottom.
 */
export function useMarkRead(list: RefObject<InvertedListHandle | null>, isShown: boolean) {
  const { client, channel, messages, online, markRead } = useChannelContext();
  const [isScrolledUp, setScrolledUp] = useState(false);
  const [isInFront, setInFront] = useState(true);
  useEffect(() => watchAppState((state) => setInFront(state === 'active')), []);

  const newestId = messages.findLast(({ user }) => user?.id !== client.userID)?.id;
  const seenId = useRef(newestId);
  const isReading = isShown && isInFront && online && !isScrolledUp;
  // The unread count is not a dependency: a failed request restores it, which would cause an endless retry loop.
  useEffect(() => {
    if (!isScrolledUp) seenId.current = newestId;
    if (isReading && channel.countUnread() > 0) void markRead();
  }, [newestId, isScrolledUp, isReading, channel, markRead]);

  const last = messages.at(-1);
  const sendingId = last?.status === 'sending' ? last.id : undefined;
  useEffect(() => {
    if (sendingId) list.current?.scrollToNewest();
  }, [sendingId, list]);

  return { setScrolledUp, hasNewBelow: isScrolledUp && newestId !== seenId.current && channel.countUnread() > 0 };
}
