import { isGone, isUnanswered } from './failure';
import { writeOnce } from './write-once';

interface Save<Answer> {
  send: () => Promise<Answer>;
  /** What was sent of the record. */
  sent: unknown;
  /** Reads the record as it stands now. */
  read: () => Promise<unknown>;
}

/**
 * For a save that does no harm twice, such as that of a profile. Without an answer it looks by itself: the save is done if the
 * record `holds` what was sent. It resolves to the answer, or to true.
 */
export function saveRecord<Answer>({ send, sent, read }: Save<Answer>): Promise<Answer | true> {
  /** The back end's no: it has refused the save, or the record is gone. */
  let refusal: unknown;
  const stands = async () => {
    if (refusal) return false;
    try {
      return holds(await read(), sent);
    } catch (error) {
      if (!isGone(error)) throw error;
      refusal = error;
      return false;
    }
  };
  return writeOnce<unknown>({
    send: () =>
      send().catch((error) => {
        if (!isUnanswered(error)) refusal = error;
        throw error;
      }),
    isDone: stands,
    whether: 'your changes were saved',
    what: sent,
  }).catch((error) => {
    throw refusal ?? error;
  }) as Promise<Answer | true>;
}

/**
 * Whether a record has all that was sent. The back end may leave out what is empty, and may return a record where its id was
 * sent. A list is compared without its order.
 */
export function holds(stored: unknown, sent: unknown): boolean {
  if (Array.isArray(sent)) {
    const items = Array.isArray(stored) ? stored : [];
    return items.length === sent.length && sent.every((one) => items.some((item) => holds(item, one)));
  }
  if (Object(sent) === sent)
    return Object.entries(sent as object).every(([name, value]) => holds(Object(stored)[name], value));
  return plain(Object(stored).id ?? stored) === plain(sent);
}

const plain = (value: unknown) => (typeof value === 'string' ? value.trim() : value) || undefined;
