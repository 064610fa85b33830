import { isUnanswered } from '@/foundation/http/failure';
import { doOnce } from '@/foundation/http/write-once';

interface Change<Answer> {
  send: () => Promise<Answer>;
  /** Asks the identity server whether the change was made. */
  isDone: () => Promise<boolean>;
  /** What of the account is changed. */
  what: string;
}

/** Changes the account. If the answer is lost, it looks whether the change was made, and then resolves to true. */
export function changeAccount<Answer>({ send, isDone, what }: Change<Answer>): Promise<Answer | true> {
  // After a refusal it doesn't look: a new password that was refused may be the same as the old one, which would pass for done.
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
