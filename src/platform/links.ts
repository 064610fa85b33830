import { Linking } from 'react-native';

/** The links into the app that are opened while it runs. */
export function watchLinks(listener: (address: string) => void): () => void {
  const subscription = Linking.addEventListener('url', ({ url }) => listener(url));
  return () => subscription.remove();
}
