import { testServer } from '@server/testing/server';
import type { Match } from '@server/testing/traffic';
import { expect, vi } from 'vitest';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { RequestFailure, statusOf } from '../failure';

/** From here on the app's calls are those of a sample account, such as "player" for player@quorvel.test. */
export const signInAs = async (name: string) => cacheAuthAsync(await testServer.signIn(`${name}@quorvel.test`));

/** The status with which a call was refused, or "done". */
export const refusal = (call: Promise<unknown>) => call.then(() => 'done', statusOf);

/** Waits until the app has processed exactly `count` matching calls and is idle. */
export async function heard(match: Match, count = 1): Promise<void> {
  await until(() => expect(testServer.calls(match).filter(({ status }) => status)).toHaveLength(count));
  await allHeard();
  expect(testServer.calls(match)).toHaveLength(count);
}

/**
 * The back end takes longer over the next call of a service than the app waits, or answers with a status before it is done. The
 * call has no effect until it is released.
 */
export function outlast(service: object, method: string, match: Match, status?: number) {
  const held = testServer.hold(match);
  const calls = service as Record<string, (...given: unknown[]) => Promise<unknown>>;
  const { [method]: send } = calls;
  vi.spyOn(calls, method).mockImplementationOnce(async (...given) => {
    // Nobody waits for its answer any more.
    send?.(...given).catch(() => {});
    await held.reached;
    const answer = status ? { response: { status, headers: {}, data: '' } } : { code: 'ECONNABORTED' as const };
    throw new RequestFailure('no end', { ...answer, config: { url: method, method: 'post' } });
  });
  return held;
}
