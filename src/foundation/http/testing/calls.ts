import { testServer } from '@server/testing/server';
import type { Match } from '@server/testing/traffic';
import { expect } from 'vitest';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { statusOf } from '../failure';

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
