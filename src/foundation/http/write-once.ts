import { noteFailure } from '@/foundation/reporting/faults';
import { quietly } from '@/foundation/storage/quietly';
import { couldNotCheck, notConfirmedYet, REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { pause } from '@/foundation/time/pause';
import { EarlierArrived, isEmptyAnswer, isUnanswered, RequestFailure, statusOf } from './failure';
import { openEnd } from './open-ends';
import { type OpenWrite, openWrites, type RecordId, storePayments } from './open-writes';
import { holdSession } from './session';

/** How to tell later whether a write was carried out. */
interface Traceable<Answer> {
  /** Ends the sentence "We could not check whether …", such as "your post was sent". */
  whether: string;
  /**
   * What is written, and by whom: a second try of the same looks for the first before it sends anything. For a payment that
   * is what is paid for, and not the card or a note.
   */
  what: unknown;
  /**
   * What the user may correct between two tries, such as a name in a booking. If the first try has arrived with other details,
   * the second one isn't sent (`EarlierArrived`): the user must look first.
   */
  details?: unknown;
  /**
   * Reads what the write changes. It resolves to what `send` would have answered, or to undefined if the write was not
   * carried out, at least not yet. `newRecord` makes one for a list.
   */
  find: (before: RecordId[]) => Promise<Answer | undefined>;
}

interface Write<Answer> extends Traceable<Answer> {
  send: () => Promise<Answer>;
  /** Reads, before anything is sent, what `find` must not take for the result. If it rejects, nothing is sent. */
  before?: () => Promise<RecordId[]>;
  /** It may charge a card. So only a refusal counts as failed, and it isn't sent twice while the first may arrive. */
  isPayment?: boolean;
  /** It gives money back. So it never counts as failed for want of an answer either, but a second try does no harm. */
  isRefund?: boolean;
}

interface Act<Answer> extends Omit<Write<Answer>, 'find' | 'before'> {
  /** Reads whether it was carried out. */
  isDone: () => Promise<boolean>;
}

/** The back end may still be working when the app gives up. */
const BACK_END_FINISHES_MS = 3000;
/** The slowest back end and card together. */
const PAYMENT_FINISHES_MS = 120_000;
/** Afterwards the same text is taken for a new one. */
const REMEMBERED_MS = 3_600_000;

const keyOf = ({ whether, what }: Pick<Traceable<unknown>, 'whether' | 'what'>) => JSON.stringify([whether, what]);

const mayArrive = ({ isPayment, since }: OpenWrite) => isPayment && Date.now() - since < PAYMENT_FINISHES_MS;

/** What is remembered of an earlier try that got no answer, and the ways to look for it and to forget it. */
async function recall<Answer>(write: Traceable<Answer>) {
  const checkSession = holdSession();
  const key = keyOf(write);
  const writes = await openWrites();
  const openWrite = writes.get(key);
  const earlier = openWrite && Date.now() - openWrite.since < REMEMBERED_MS ? openWrite : undefined;
  const details = JSON.stringify(write.details);

  const remember = async (open: OpenWrite | undefined) => {
    const isStored = open?.isPayment || writes.get(key)?.isPayment;
    if (open) writes.set(key, { ...open, details });
    else writes.delete(key);
    if (isStored) await storePayments(writes);
  };
  const look = async (before: RecordId[]): Promise<Answer | undefined> => {
    checkSession();
    const answer = await write.find(before);
    if (answer !== undefined) await remember(undefined);
    return answer;
  };
  return { earlier, isSame: earlier?.details === details, remember, look, checkSession };
}

/**
 * Sends something that must not be written twice. After a failure it looks whether the write was carried out all the same,
 * and goes on as after success if so. It rejects with an `UncheckedWrite` when nobody can tell yet, and with a plain failure
 * only when a second try is safe.
 */
export async function writeOnce<Answer>(write: Write<Answer>): Promise<Answer> {
  const { send, whether, isPayment = false, isRefund = false } = write;
  const { earlier, isSame, remember, look, checkSession } = await recall(write);
  // A repeat looks for what has come since before the first try.
  const before = earlier?.before ?? (await write.before?.()) ?? [];

  const lookOrDoubt = async () => {
    try {
      return await look(before);
    } catch (error) {
      checkSession();
      noteFailure(error);
      throw openEnd(couldNotCheck(whether));
    }
  };

  if (earlier) {
    const found = await lookOrDoubt();
    if (found !== undefined && isSame) return found;
    if (found !== undefined) throw new EarlierArrived();
    if (mayArrive(earlier)) throw openEnd(notConfirmedYet(whether));
  }

  // The app may be closed before the answer comes.
  if (isPayment) await remember({ since: Date.now(), before, isPayment });
  checkSession();
  try {
    const answer = await send();
    await remember(undefined);
    return answer;
  } catch (error) {
    // Also after a refusal, which may only say that it is done already.
    const looked = await quietly(look(before).then((found) => ({ found })));
    checkSession();
    if (looked?.found !== undefined) return looked.found;
    // Where nobody could look, an answer without its body tells nothing. And a back end that fails in the middle may charge the
    // card all the same.
    const isOpen =
      isUnanswered(error) || (!looked && isEmptyAnswer(error)) || (isPayment && (statusOf(error) ?? 0) >= 500);
    if (!isOpen) {
      await remember(undefined);
      throw error;
    }
    noteFailure(error);
    await remember({ since: Date.now(), before, isPayment });
    await pause(BACK_END_FINISHES_MS);
    const late = await lookOrDoubt();
    if (late !== undefined) return late;
    if (isPayment || isRefund) throw openEnd(notConfirmedYet(whether));
    throw new RequestFailure(REQUEST_FAILED_MESSAGE);
  }
}

/** `writeOnce` for what is only done or not, such as a deletion: where the answer is lost, it resolves to true. */
export const doOnce = <Answer>({ isDone, ...write }: Act<Answer>): Promise<Answer | true> =>
  writeOnce<Answer | true>({ ...write, find: async () => (await isDone()) || undefined });

/** Whether a payment was sent that may still arrive. */
export async function isPaymentOpen(payment: Parameters<typeof keyOf>[0]): Promise<boolean> {
  const open = (await openWrites()).get(keyOf(payment));
  return open !== undefined && mayArrive(open);
}

/** Looks whether an open write was carried out meanwhile, and sends nothing. Undefined if not, or if none is open. */
export async function findOpen<Answer>(write: Traceable<Answer>): Promise<Answer | undefined> {
  const { earlier, isSame, look } = await recall(write);
  return earlier && isSame ? look(earlier.before) : undefined;
}
