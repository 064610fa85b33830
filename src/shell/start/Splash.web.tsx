/** The page itself shows the splash as long as the app draws nothing: so it stands before the app has even loaded. */
export const Splash = () => null;
