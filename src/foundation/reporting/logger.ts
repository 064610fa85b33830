/**
 * Deliberately writes nothing in any build, because callers pass tokens and personal data. Use the store's development
 * tools to inspect a running app.
 */
export const logger = (..._given: unknown[]): void => undefined;
