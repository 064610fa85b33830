/** The calls that end the sessions of those who have signed out. They may outlast the sign-out. */
let lastCalls: Promise<unknown> = Promise.resolve();

export function addLastCalls(calls: Promise<unknown>): void {
  lastCalls = Promise.allSettled([lastCalls, calls]);
}

/** To be awaited before push messages are turned on: otherwise the last session could turn them off again. */
export const lastCallsEnd = (): Promise<unknown> => lastCalls;
