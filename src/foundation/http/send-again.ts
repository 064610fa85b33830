import { noteFailure } from '@/foundation/reporting/faults';
import { UNANSWERED_MESSAGE } from '@/foundation/text/messages';
import { pause } from '@/foundation/time/pause';
import { isLost, isUnanswered, RequestFailure, statusOf } from './failure';
import { openEnd } from './open-ends';
import { holdSession } from './session';

const NETWORK_RETURNS_MS = 3000;

/**
 * For a write that does no harm twice, such as a like, a deletion or a save: without an answer it is sent once more. The save of
 * a record that others change too reads it inside `send`, so that the second try undoes nothing. `isUnseen` is for a write that no
 * page shows: if the second try gets no answer either, nothing is read again. `isLast` is for the last calls of a session, which
 * go on after it.
 */
export async function sendAgain<Answer>(
  send: () => Promise<Answer>,
  { isUnseen = false, isLast = false } = {},
): Promise<Answer> {
  const checkSession = isLast ? () => {} : holdSession();
  try {
    return await send();
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    noteFailure(error);
    await pause(NETWORK_RETURNS_MS);
    checkSession();
    return send().catch((again) => {
      throw isStillOpen(again) && !isUnseen ? openEnd(UNANSWERED_MESSAGE) : again;
    });
  }
}

/** Also where the back end is down, or the record can't be read: the first try may have been carried out. */
const isStillOpen = (error: unknown) =>
  isUnanswered(error) || (error instanceof RequestFailure && (statusOf(error) ?? 500) >= 500);

/**
 * For a read: if its answer is lost, it is asked for once more, or a page would forget what the user has just done. An iPhone
 * also loses the first call after it has rested.
 */
export const askAgain = <Answer>(read: () => Promise<Answer>): Promise<Answer> =>
  read().catch((error) => {
    if (isLost(error)) return read();
    throw error;
  });
