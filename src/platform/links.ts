import { Linking } from 'react-native';

/** The link that has started the app. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

/** Only a browser's page can be loaded again by its link. */
export const forgetLaunchLink = (): void => undefined;

/** The links into the app that are opened while it runs. */
export function watchLinks(listener: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
