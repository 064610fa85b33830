/*
 * Gives a test the chat channel of one group, waiting for the client to appear in the state.
 */
import { KICKERS } from '@server/world/groups';
import { chatClientOf } from '@/chat/selectors';
import type { RunningApp } from './route-case';
import { waitFor } from './steps';

/** The Kickers' channel, once the chat is connected. */
export const channelOf = ({ state }: RunningApp) =>
  waitFor(() => {
    const client = chatClientOf(state());
    // The throw makes `waitFor` try again.
    if (!client) throw new Error('The chat is not connected.');
    return client.channel('messaging', `group-${KICKERS}`);
  });
