import { testServer } from '@server/testing/server';
import { cacheAuthAsync } from '@/foundation/storage/tokens';
import { statusOf } from '../failure';

/** From here on the app's calls are those of a sample account, such as "player" for player@quorvel.test. */
export const signInAs = async (name: string) => cacheAuthAsync(await testServer.signIn(`${name}@quorvel.test`));

/** The status with which a call was refused, or "done". */
export const refusal = (call: Promise<unknown>) => call.then(() => 'done', statusOf);
