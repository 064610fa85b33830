import { manifest } from 'expo-updates';

const { metadata } = manifest as { metadata?: Partial<Record<string, unknown>> };

/** The label of the running over-the-air update, such as "v12"; null for the bundle that shipped with the app. */
export const updateLabel: string | null = typeof metadata?.label === 'string' ? metadata.label : null;
