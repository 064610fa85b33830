import { useAppSelector } from '@/foundation/store/hooks';
import type { ChatChannel } from '../client/chat-client';
import { chatClientOf } from '../selectors';

/**
 * The current client, and its object for the channel that a screen was opened with. The object in the route's parameters
 * gets no more updates once its client has been replaced.
 */
export function useLiveChannel(opened: ChatChannel) {
  const client = useAppSelector(chatClientOf);
  return { client, channel: client?.channel(opened.type, opened.id) ?? opened };
}
