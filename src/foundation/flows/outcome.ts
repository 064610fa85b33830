/**
 * What a flow returns to the screen that has asked it (see `useAsk`). A flow that returns none of these has not done the work,
 * and counts as `failed()`.
 */
export type Outcome = { is: 'done' } | { is: 'told' } | { is: 'ended' } | { is: 'failed'; error: unknown };

export const DONE: Outcome = { is: 'done' };

/** It has failed, and the flow has told the user so: the screen adds nothing. */
export const TOLD: Outcome = { is: 'told' };

/** It has failed, and the flow has said nothing: the screen tells the user. */
export const failed = (error: unknown = new Error('The request was not carried out.')): Outcome => ({
  is: 'failed',
  error,
});

/** A newer request or a sign-out has ended it. Nobody waits for a word about it. */
export const ENDED: Outcome = { is: 'ended' };

/** Rejects a request that was not carried out, where nothing is left to tell the user. */
export class NothingToTell extends Error {
  override name = 'NothingToTell';
}
