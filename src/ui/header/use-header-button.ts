import { useEffect } from 'react';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { useLatest } from '@/ui/page/use-latest';

interface HeaderNavigation {
  setParams: (params: HeaderSaveParams) => void;
}

/** Drives the button at the right of a screen's header (see `headerWith`). A press calls the `onPress` of the last render. */
export function useHeaderButton(
  navigation: HeaderNavigation,
  onPress: () => unknown,
  { disabled = false, isBusy = false } = {},
) {
  const latestPress = useLatest(onPress);
  useEffect(() => {
    navigation.setParams({ disabled, isBusy, save: () => void latestPress.current() });
  }, [navigation, disabled, isBusy, latestPress]);
}
