import { beforeEach, vi } from 'vitest';
import { skipping } from '@/foundation/testing/pauses';
import { counted } from '@/foundation/testing/quiet';
import { finishCalls } from '@/foundation/testing/under-way';

/** Runs before every test file, so that `allHeard` knows of both ways in which the app asks a server, and of its pauses. */
vi.mock(import('@/foundation/http/send'), async (load) => {
  const real = await load();
  return { ...real, send: counted(real.send) as typeof real.send };
});
vi.mock(import('@/chat/api-service'), async (load) => {
  const real = await load();
  real.ChatApiService.connectToChatServer = counted(real.ChatApiService.connectToChatServer);
  return real;
});
vi.mock(import('@/foundation/time/pause'), async (load) => skipping(await load()));

// A stopped app leaves calls on their way. They would count as the next test's, use up its failures and change its world.
beforeEach(finishCalls);
