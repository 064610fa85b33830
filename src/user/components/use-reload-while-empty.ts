import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useAppSelector } from '@/foundation/store/hooks';
import type { ListOnShow } from '@/ui/lists/use-paged-list';

/**
 * For a list that the user cannot go on without. While it is empty it is asked for again whenever the network or the screen
 * comes back, and when `alsoAfter` changes.
 */
export function useReloadWhileEmpty(
  { items, phase, refresh }: Pick<ListOnShow<unknown>, 'items' | 'phase' | 'refresh'>,
  alsoAfter?: unknown,
) {
  const isFocused = useIsFocused();
  const isNetworkBack = useAppSelector(({ common }) => common.forceRefresh);
  const reload = useEffectEvent(() => {
    if (phase !== 'loading' && items.length === 0) void refresh();
  });

  // biome-ignore lint/correctness/useExhaustiveDependencies: its change is the occasion
  useEffect(() => {
    if (isFocused) reload();
  }, [isFocused, alsoAfter]);
  useEffect(() => {
    if (isNetworkBack) reload();
  }, [isNetworkBack]);
}
