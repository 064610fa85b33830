/** A page cannot open the browser's settings. */
export function openSystemSettings(): void {}
