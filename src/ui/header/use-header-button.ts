import { useEffect, useRef } from 'react';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';

interface HeaderNavigation {
  setParams: (params: HeaderSaveParams) => void;
}

/** Drives the button at the right of a screen's header (see `headerWith`). A press calls the `onPress` of the last render. */
export function useHeaderButton(navigation: HeaderNavigation, onPress: () => unknown, { disabled = false } = {}) {
  const newest = useRef(onPress);
  useEffect(() => {
    newest.current = onPress;
  });
  useEffect(() => {
    navigation.setParams({ disabled, save: () => void newest.current() });
  }, [navigation, disabled]);
}
