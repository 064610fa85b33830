import { AppState } from 'react-native';

/** Tells when the user comes back to the app, for instance from the system's settings. */
export function watchReturn(onReturn: () => void): () => void {
  const watch = AppState.addEventListener('change', (state) => {
    if (state === 'active') onReturn();
  });
  return () => watch.remove();
}
