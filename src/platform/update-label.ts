import { manifest } from 'expo-updates';

const { metadata } = manifest as { metadata?: Partial<Record<string, unknown>> };

/** The name that the update server gave to the running script, such as "v12"; null for the one that the app came with. */
export const updateLabel: string | null = typeof metadata?.label === 'string' ? metadata.label : null;
