import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { pause } from '@/foundation/time/pause';
import { isUnanswered, RequestFailure, UncheckedWrite } from './failure';

interface Find<Answer> {
  (): Promise<Answer | undefined>;
  /** Runs before the write. If it rejects, nothing is sent. */
  prepare?: () => Promise<void>;
}

interface Write<Answer> {
  send: () => Promise<Answer>;
  /**
   * Reads what the write changes. It resolves to what `send` would have answered, or to undefined if the write was surely
   * not carried out. `newRecord` makes one for a list.
   */
  find: Find<Answer>;
  /** Ends the sentence "We could not check whether …", such as "your post was sent". */
  whether: string;
  /** What is written, and by whom: a second try of the same looks for the first before it sends anything. */
  what: unknown;
}

/** The back end may still be working when the app gives up. */
const BACK_END_FINISHES_MS = 3000;
/** Afterwards the same text is taken for a new one. */
const REMEMBERED_MS = 3_600_000;

/** The writes without an answer that were not found, at least not yet. */
const lost = new Map<string, { find: () => Promise<unknown>; since: number }>();

/**
 * Sends something that must not be written twice. After a failure it looks whether the write was carried out all the same,
 * and goes on as after success if so. It rejects with an `UncheckedWrite` when nobody can tell, and with a plain failure
 * only when a second try is safe.
 */
export async function writeOnce<Answer>({ send, find, whether, what }: Write<Answer>): Promise<Answer> {
  const key = JSON.stringify([whether, what]);
  const earlier = lost.get(key);
  const isRepeat = earlier !== undefined && Date.now() - earlier.since < REMEMBERED_MS;
  // A repeat looks as the first try would have: it knows what was there before.
  const look = isRepeat ? (earlier.find as typeof find) : find;

  const settled = (answer: Answer) => {
    lost.delete(key);
    return answer;
  };
  const lookOrDoubt = async () => {
    try {
      return await look();
    } catch (error) {
      noteFailure(error);
      throw new UncheckedWrite(whether);
    }
  };

  if (isRepeat) {
    const found = await lookOrDoubt();
    if (found !== undefined) return settled(found);
  } else await find.prepare?.();

  try {
    return settled(await send());
  } catch (error) {
    // Also after a refusal, which may only say that it is done already.
    const found = await quietly(look());
    if (found !== undefined) return settled(found);
    if (!isUnanswered(error)) throw error;
    noteFailure(error);
    lost.set(key, { find: look, since: Date.now() });
    await pause(BACK_END_FINISHES_MS);
    const late = await lookOrDoubt();
    if (late !== undefined) return settled(late);
    throw new RequestFailure(REQUEST_FAILED_MESSAGE);
  }
}
