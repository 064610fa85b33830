import { useCallback } from 'react';
import { call } from 'typed-redux-saga';
import { reportUncaught } from '@/foundation/reporting/faults';
import type { Action, Answered } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { ENDED, failed, NothingToTell, type Outcome } from './outcome';

/** The requests that somebody waits for. The action itself is the key, so it travels through the store as it is. */
const awaited = new Map<Action, { isAccepted: boolean; settle: (outcome: Outcome) => void }>();

function answer(request: Action, outcome: Outcome) {
  awaited.get(request)?.settle(outcome);
  awaited.delete(request);
}

type Askable<Request> = keyof Answered extends keyof Request ? Request : 'Its type must be declared with requestType';

/** `useAsk` for code that has the store's `dispatch`. */
export async function askFlow<Request extends Action>(
  dispatch: (request: Action) => unknown,
  asked: Request & Askable<Request>,
): Promise<void> {
  // A copy: the same action may be asked twice.
  const request: Action = { ...(asked as Request) };
  const outcome = await new Promise<Outcome>((settle) => {
    awaited.set(request, { isAccepted: false, settle });
    dispatch(request);
    // Flows take an action before the running code has ended, or never: a busy one drops it.
    void Promise.resolve().then(() => {
      if (!awaited.get(request)?.isAccepted) answer(request, failed());
    });
  });
  if (outcome.is === 'failed') throw outcome.error;
  if (outcome.is !== 'done') throw new NothingToTell(`${request.type}: ${outcome.is}`);
}

/**
 * `await ask(someAction(…))` dispatches a request and waits for its flow, as if it were a call: it resolves when the work is
 * done and rejects in every other case. Hand it to `useForm`, `useConfirm` or `useAct`, which tell the user of a failure
 * unless the flow has.
 */
export function useAsk() {
  const dispatch = useAppDispatch();
  return useCallback(
    <Request extends Action>(request: Request & Askable<Request>) => askFlow<Request>(dispatch, request),
    [dispatch],
  );
}

/** A flow is going to serve this action, now or in its turn. */
export function accept(request: Action): void {
  const waiting = awaited.get(request);
  if (waiting) waiting.isAccepted = true;
}

/** Serves one action, and answers whoever waits for it. A failure that escapes is reported and goes no further. */
export function* answering<Request extends Action>(serve: (request: Request) => unknown, request: Request) {
  accept(request);
  let outcome = ENDED;
  try {
    const result: unknown = yield* call<[Request], typeof serve>(serve, request);
    if (awaited.has(request)) outcome = Object(result).is ? (result as Outcome) : failed();
  } catch (error) {
    reportUncaught(error);
    outcome = failed(error);
  } finally {
    answer(request, outcome);
  }
}

/** At a sign-out: how the user's requests end is nothing to tell the next user. */
export function cancelAwaitedRequests(): void {
  for (const request of [...awaited.keys()]) answer(request, ENDED);
}
