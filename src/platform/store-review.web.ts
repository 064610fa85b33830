/**
 * Answers false without asking, so callers take the same path as on a phone without the prompt.
 */
export const askForStoreReview = async (): Promise<boolean> => false;
