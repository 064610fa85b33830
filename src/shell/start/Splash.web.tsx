/**
 * In a browser the HTML page shows the splash until the app renders something, so it is visible before the script has
 * loaded.
 */
export const Splash = () => null;
