/** For the browser: where the server stands that plays what a phone has beside the app. */
export const localServer = (): string => process.env.EXPO_PUBLIC_API_URL || location.origin;
