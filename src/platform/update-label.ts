import { isEmbeddedLaunch, updateId } from 'expo-updates';

/** The start of the id under which the update service lists the running update; null for the script that came with the app. */
export const updateLabel: string | null = isEmbeddedLaunch ? null : (updateId?.slice(0, 8) ?? null);
