import { useEffect } from 'react';

interface HeaderNavigation {
  setOptions: (options: { title: string; headerTitle?: string }) => void;
}

/** Gives a route with an empty title the one that came with its data, drawn like every other title of its stack. */
export function useHeaderTitle(navigation: HeaderNavigation, title: string | undefined) {
  useEffect(() => {
    if (title) navigation.setOptions({ title, headerTitle: title });
  }, [navigation, title]);
}
