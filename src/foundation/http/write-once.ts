import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { couldNotCheck, notConfirmedYet, REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { pause } from '@/foundation/time/pause';
import { isUnanswered, RequestFailure, UncheckedWrite } from './failure';
import { openWrites, type RecordId, storePayments } from './open-writes';

interface FindsRecord<Answer> {
  /**
   * Reads what the write changes. It resolves to what `send` would have answered, or to undefined if the write was not
   * carried out, at least not yet. `newRecord` makes one for a list.
   */
  find: (before: RecordId[]) => Promise<Answer | undefined>;
  isDone?: undefined;
}

interface SeesEffect {
  /** In place of `find` where nobody needs the answer: reads whether the write was carried out. */
  isDone: () => Promise<boolean>;
  find?: undefined;
}

type Write<Answer> = {
  send: () => Promise<Answer>;
  /** Reads, before anything is sent, what `find` must not take for the result. If it rejects, nothing is sent. */
  before?: () => Promise<RecordId[]>;
  /** Ends the sentence "We could not check whether …", such as "your post was sent". */
  whether: string;
  /**
   * What is written, and by whom: a second try of the same looks for the first before it sends anything. For a payment that
   * is what is paid for, and not the card or a note.
   */
  what: unknown;
  /** It moves money. So it never counts as failed for want of an answer, and isn't sent twice while the first may arrive. */
  isPayment?: boolean;
} & (true extends Answer ? FindsRecord<Answer> | SeesEffect : FindsRecord<Answer>);

/** The back end may still be working when the app gives up. */
const BACK_END_FINISHES_MS = 3000;
/** The slowest back end and card together. */
const PAYMENT_FINISHES_MS = 120_000;
/** Afterwards the same text is taken for a new one. */
const REMEMBERED_MS = 3_600_000;

/**
 * Sends something that must not be written twice. After a failure it looks whether the write was carried out all the same,
 * and goes on as after success if so. It rejects with an `UncheckedWrite` when nobody can tell yet, and with a plain failure
 * only when a second try is safe.
 */
export async function writeOnce<Answer>(write: Write<Answer>): Promise<Answer> {
  const { send, find, isDone, whether, what, isPayment = false } = write;
  const key = JSON.stringify([whether, what]);
  const writes = await openWrites();
  const remembered = writes.get(key);
  const earlier = remembered && Date.now() - remembered.since < REMEMBERED_MS ? remembered : undefined;
  // A repeat looks for what has come since before the first try.
  const before = earlier?.before ?? (await write.before?.()) ?? [];

  const remember = async () => {
    writes.set(key, { since: Date.now(), before, isPayment });
    if (isPayment) await storePayments(writes);
  };
  const forget = async () => {
    if (writes.delete(key) && isPayment) await storePayments(writes);
  };
  const look = async (): Promise<Answer | undefined> => {
    const answer = isDone ? (((await isDone()) || undefined) as Answer | undefined) : await find(before);
    if (answer !== undefined) await forget();
    return answer;
  };
  const lookOrDoubt = async () => {
    try {
      return await look();
    } catch (error) {
      noteFailure(error);
      throw new UncheckedWrite(couldNotCheck(whether));
    }
  };

  if (earlier) {
    const found = await lookOrDoubt();
    if (found !== undefined) return found;
    if (isPayment && Date.now() - earlier.since < PAYMENT_FINISHES_MS)
      throw new UncheckedWrite(notConfirmedYet(whether));
  }

  // The app may be closed before the answer comes.
  if (isPayment) await remember();
  try {
    const answer = await send();
    await forget();
    return answer;
  } catch (error) {
    // Also after a refusal, which may only say that it is done already.
    const found = await quietly(look());
    if (found !== undefined) return found;
    if (!isUnanswered(error)) {
      await forget();
      throw error;
    }
    noteFailure(error);
    await remember();
    await pause(BACK_END_FINISHES_MS);
    const late = await lookOrDoubt();
    if (late !== undefined) return late;
    throw isPayment ? new UncheckedWrite(notConfirmedYet(whether)) : new RequestFailure(REQUEST_FAILED_MESSAGE);
  }
}
