/**
 * Every module may hand anything to it, tokens and personal data included: so it writes nothing, in no build. To look at a
 * running app, use the store's development tools.
 */
export const logger = (..._given: unknown[]): void => undefined;
