/** For the browser: the address of the local server, which stands in for push messages, links and sign-in providers. */
export const localServer = (): string => process.env.EXPO_PUBLIC_API_URL || location.origin;
