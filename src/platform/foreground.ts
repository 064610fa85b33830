import { AppState, type AppStateStatus } from 'react-native';

/** Tells when the app goes to the background and when it comes to the front. */
export function watchAppState(onChange: (state: AppStateStatus) => void): () => void {
  // Where nothing is drawn, as in some tests, there is nothing to watch.
  const watch: { remove: () => void } | undefined = AppState.addEventListener('change', onChange);
  return () => watch?.remove();
}

/** Tells when the user comes back to the app, for instance from the system's settings. */
export const watchReturn = (onReturn: () => void) =>
  watchAppState((state) => {
    if (state === 'active') onReturn();
  });

export const isInBackground = () => AppState.currentState === 'background';
