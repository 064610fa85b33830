import { testServer } from '@server/testing/server';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { cacheAuthAsync, clearAuthTokens } from '@/foundation/storage/tokens';
import { createAppStore } from '@/shell/store';
import type { ChatClient } from '../client/chat-client';
import { secondPerson } from '../testing/second-person';

const PLAYER = 'player@quorvel.test';
const ORGANISER = 'organiser@quorvel.test';

let app: ReturnType<typeof createAppStore>;
const others: ChatClient[] = [];
const state = () => app.store.getState();
const until = (check: () => unknown) => vi.waitFor(check, { timeout: 4000, interval: 5 });

beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
  await cacheAuthAsync(await testServer.signIn(PLAYER));
  app = createAppStore();
  await until(() => expect(state().chat.chatClient).not.toBeNull());
});
afterEach(() => {
  app.stop();
  for (const other of others.splice(0)) other.disconnect();
  vi.restoreAllMocks();
});

test('what somebody writes raises the unread count of the others', async () => {
  const maya = await secondPerson(ORGANISER);
  others.push(maya);
  const before = state().common.notificationCount;
  const [channel] = await maya.queryChannels({ id: 'group-101' });
  await channel?.sendMessage({ text: 'Who has the pump?' });
  await until(() => expect(state().common.notificationCount).toBe(before + 1));
});
