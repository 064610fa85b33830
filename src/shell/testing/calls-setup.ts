import { beforeEach, vi } from 'vitest';
import type { Request } from '@/foundation/http/send';
import { skipping } from '@/foundation/testing/pauses';
import { counted } from '@/foundation/testing/quiet';
import { finishCalls } from '@/foundation/testing/under-way';

/** Runs before every test file, so that `allHeard` can track HTTP requests, chat connections and the app's pauses. */
vi.mock(import('@/foundation/http/send'), async (load) => {
  const real = await load();
  // Unless the test has stopped the clock, a busy machine gets ten times as long to answer.
  const patience = () => ('clock' in setTimeout ? 1 : 10);
  const send = (request: Request) => real.send({ ...request, timeout: (request.timeout ?? 0) * patience() });
  return { ...real, send: counted(send) as typeof real.send };
});
vi.mock(import('@/chat/api-service'), async (load) => {
  const real = await load();
  real.ChatApiService.connectToChatServer = counted(real.ChatApiService.connectToChatServer);
  return real;
});
vi.mock(import('@/foundation/time/pause'), async (load) => skipping(await load()));

// A stopped app leaves requests in flight. They would count as the next test's, use up its planned failures and change
// its data.
beforeEach(finishCalls);
