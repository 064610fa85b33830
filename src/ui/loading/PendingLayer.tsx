import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/foundation/store/hooks';
import { coverBelow } from '@/platform/focus';
import { watchHardwareBack } from '@/platform/hardware-back';
import { guardPresses } from '@/platform/PressGuard';
import { WindowOverlay } from '@/platform/WindowOverlay';
import { isModalPresented } from '@/ui/modal/presented-modals';
import { LoadingSpinner } from './LoadingSpinner';

/**
 * Covers the whole app while work is pending that the user has to wait for. Nothing under it can be pressed, nor left with
 * the back button: many flows close their screen when they are done, and would close the one below instead.
 */
export function PendingLayer({ testID = 'pending-layer' }: { testID?: string }) {
  const shown = useAppSelector(({ common }) => common.pending || common.hydrate);
  return shown ? <Cover testID={testID} /> : null;
}

function Cover({ testID }: { testID: string }) {
  // Goes above the app's own modals only: the work may be waiting on a system sheet, such as a provider's sign-in.
  const [isAboveModals] = useState(isModalPresented);
  useEffect(() => watchHardwareBack(() => true), []);
  useLayoutEffect(() => guardPresses, []);
  const layer = useRef<View>(null);
  useLayoutEffect(() => coverBelow(layer.current), []);
  const cover = (
    <View ref={layer} style={styles.layer} testID={testID}>
      <LoadingSpinner />
    </View>
  );
  return isAboveModals ? <WindowOverlay>{cover}</WindowOverlay> : cover;
}

const styles = StyleSheet.create({
  // In a browser, the second press of a double click would select the text below.
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)', userSelect: 'none' },
});
