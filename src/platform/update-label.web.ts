/**
 * Null, the same value as for a launch from the embedded script.
 */
export const updateLabel: string | null = null;
