/*
 * Checks that a `LiveSocket` closed while it is still connecting leaves no socket behind and never
 * welcomes its listener.
 */
import { expect, jest, test } from '@jest/globals';
import { waitFor } from '@testing-library/react-native/pure';
import { ChatApiService } from '@/chat/api-service';
import { LiveSocket } from '@/chat/client/live-socket';
import { ServiceToken } from '@/chat/client/service-token';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { allHeard, countSockets, hooks } from './network';
import { PATIENCE } from './steps';

test('who signs out while the chat connects leaves no line open', async () => {
  await cacheAuthAsync(await hooks.signIn('player@quorvel.test'));
  const token = new ServiceToken(await ChatApiService.getUserToken(2), jest.fn<() => Promise<string>>());
  const listener = { onWelcome: jest.fn(), onEvent: jest.fn(), onLost: jest.fn() };
  const user = { id: '2', name: 'Leo Park', image: '' };

  const line = new LiveSocket(user, token, listener);
  // The first line is welcomed and counted, which shows that the set-up can connect at all.
  await allHeard();
  expect(listener.onWelcome).toHaveBeenCalledTimes(1);
  expect(countSockets()).toBe(1);
  line.close();
  // Closed in the same turn in which it was made, before any answer can arrive. One welcome in the
  // end, not two, shows that it stayed silent.
  new LiveSocket(user, token, listener).close();
  await waitFor(() => expect(countSockets()).toBe(0), PATIENCE);
  expect(listener.onWelcome).toHaveBeenCalledTimes(1);
});
