import { isUnanswered } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';

interface Change<Answer> {
  send: () => Promise<Answer>;
  /** Looks at the identity server whether the change was made. */
  isDone: () => Promise<boolean>;
  /** What of the account is changed. */
  what: string;
}

/** A change of the account looks by itself whether it was made when its answer is lost. It resolves to the answer, or to true. */
export function changeAccount<Answer>({ send, isDone, what }: Change<Answer>): Promise<Answer | true> {
  // After a refusal there is nothing to look for: a password that was refused may be the one that stands.
  let isRefused = false;
  return doOnce({
    send: () =>
      send().catch((error) => {
        isRefused = !isUnanswered(error);
        throw error;
      }),
    isDone: async () => !isRefused && (await isDone()),
    whether: 'your changes were saved',
    what,
  });
}
