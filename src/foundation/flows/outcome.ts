/** What a flow returns to the screen that awaits it (see `useAsk`). Any other return value counts as `failed()`. */
export type Outcome = { is: 'done' } | { is: 'told' } | { is: 'ended' } | { is: 'failed'; error: unknown };

export const DONE: Outcome = { is: 'done' };

/** The request failed and the flow has already shown the error. */
export const TOLD: Outcome = { is: 'told' };

/** The request failed and the screen must show the error. */
export const failed = (error: unknown = new Error('The request was not carried out.')): Outcome => ({
  is: 'failed',
  error,
});

/** The request was cancelled by a newer one or by a sign-out. No error is shown. */
export const ENDED: Outcome = { is: 'ended' };

/** The rejection for a request that was cancelled, or whose error is already shown. */
export class NothingToTell extends Error {
  override name = 'NothingToTell';
}
