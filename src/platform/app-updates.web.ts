/** The browser loads the newest version by itself. */
export function checkForAppUpdate(): void {}
