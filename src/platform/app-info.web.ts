/** The browser version is always the newest: it has no version to compare. */
export const appVersion: string | null = null;
