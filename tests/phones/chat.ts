/*
 * Gives tests the Kickers' channel by reading the state again until it holds a chat client.
 */
import { KICKERS } from '@server/world/groups';
import { waitFor } from '@testing-library/react-native/pure';
import { chatClientOf } from '@/chat/selectors';
import type { Phone } from './route-case';
import { PATIENCE } from './steps';

/** The Kickers' channel, once the chat is connected. */
export const channelOf = ({ state }: Phone) =>
  waitFor(() => {
    const client = chatClientOf(state());
    // Throwing makes `waitFor` try again until PATIENCE runs out.
    if (!client) throw new Error('The chat is not connected.');
    return client.channel('messaging', `group-${KICKERS}`);
  }, PATIENCE);
