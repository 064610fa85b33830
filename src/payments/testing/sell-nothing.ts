import { testServer } from '@server/testing/server';

/** Takes everything off sale, so that payout accounts can be removed. */
export async function sellNothing(): Promise<void> {
  const { events, listings } = await testServer.world();
  for (const event of events) event.isCanceled = true;
  for (const listing of listings) listing.isActive = false;
}
