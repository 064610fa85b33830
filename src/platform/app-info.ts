import { nativeApplicationVersion } from 'expo-application';

/** The version that the store shows for the installed app. */
export const appVersion: string | null = nativeApplicationVersion;

/** The version to show to people. */
export const versionText = nativeApplicationVersion ?? '';
