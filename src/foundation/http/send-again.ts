import { noteFailure } from '@/foundation/reporting/faults';
import { UNANSWERED_MESSAGE } from '@/foundation/text/messages';
import { pause } from '@/foundation/time/pause';
import { isUnanswered } from './failure';
import { openEnd } from './open-ends';
import { holdSession } from './session';

const NETWORK_RETURNS_MS = 3000;

/**
 * For a small write that does no harm twice, such as a like or a deletion: without an answer it is sent once more. If no page
 * shows what it changes, it `isUnseen`: then nothing is read again when that gets no answer either.
 */
export async function sendAgain<Answer>(send: () => Promise<Answer>, { isUnseen = false } = {}): Promise<Answer> {
  const checkSession = holdSession();
  try {
    return await send();
  } catch (error) {
    if (!isUnanswered(error)) throw error;
    noteFailure(error);
    await pause(NETWORK_RETURNS_MS);
    checkSession();
    return send().catch((again) => {
      throw isUnanswered(again) && !isUnseen ? openEnd(UNANSWERED_MESSAGE) : again;
    });
  }
}
