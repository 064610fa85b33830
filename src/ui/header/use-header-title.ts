import { useEffect } from 'react';

interface HeaderNavigation {
  setOptions: (options: { title: string; headerTitle?: string }) => void;
}

/** Sets the header title from loaded data, for a route that is registered with an empty title. */
export function useHeaderTitle(navigation: HeaderNavigation, title: string | undefined) {
  useEffect(() => {
    if (title) navigation.setOptions({ title, headerTitle: title });
  }, [navigation, title]);
}
