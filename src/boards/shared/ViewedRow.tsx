import { type ReactNode, useEffect, useEffectEvent, useRef } from 'react';
import { View } from 'react-native';
import { afterPause } from '@/foundation/time/pause';
import { appWindow } from '@/platform/window';
import { COUNTS_AS_VIEWED, isInView } from './viewed';

interface ViewedRowProps {
  /** Where the scroll view around it has come to rest. */
  restsAt: number;
  onViewed: () => void;
  children: ReactNode;
}

/** Does for a row of a plain scroll view what `onViewableItemsChanged` does in a `FlatList`. */
export function ViewedRow({ restsAt, onViewed, children }: ViewedRowProps) {
  const row = useRef<View>(null);
  const look = useEffectEvent(() =>
    row.current?.measureInWindow((_x, top, _width, height) => {
      if (isInView(top, height, appWindow.height)) onViewed();
    }),
  );
  // biome-ignore lint/correctness/useExhaustiveDependencies: after each scroll, other rows are in view
  useEffect(() => afterPause(COUNTS_AS_VIEWED.minimumViewTime, look), [restsAt]);
  return (
    <View collapsable={false} ref={row}>
      {children}
    </View>
  );
}
