import { version } from '../../package.json';

/** The browser version is always the newest: it has no version to compare. */
export const appVersion: string | null = null;

export const versionText: string = version;
