import { isEmptyAnswer, statusOf } from '@/foundation/http/failure';
import type { ConnectedAccountInfo } from './records';
import { PaymentService } from './service';

/**
 * Whether the back end rejected the request (a 4xx status or an empty response), as opposed to a server or network
 * error.
 */
export function isRefusal(error: unknown): boolean {
  const status = statusOf(error) ?? 0;
  return (status >= 400 && status < 500) || isEmptyAnswer(error);
}

/** For a user without a payout account the back end may refuse the call, or answer with a message. */
export const orNone = <Value>(read: Promise<Value>) =>
  read.catch((error) => {
    if (isRefusal(error)) return undefined;
    throw error;
  });

/** The payout account as it stands now; undefined where there is none. Rejects when that cannot be known. */
export async function findAccount(): Promise<ConnectedAccountInfo | undefined> {
  const account = await orNone(PaymentService.getAccount());
  return account && typeof account !== 'string' ? account : undefined;
}
