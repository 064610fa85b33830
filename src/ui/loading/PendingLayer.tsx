import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/foundation/store/hooks';
import { WindowOverlay } from '@/platform/WindowOverlay';
import { isModalPresented } from '@/ui/modal/presented-modals';
import { LoadingSpinner } from './LoadingSpinner';

/** Covers the whole app while work is pending that the user has to wait for. Nothing under it can be pressed. */
export function PendingLayer({ testID = 'pending-layer' }: { testID?: string }) {
  const shown = useAppSelector(({ common }) => common.pending || common.hydrate);
  return shown ? <Cover testID={testID} /> : null;
}

function Cover({ testID }: { testID: string }) {
  // Goes above the app's own modals only: the work may be waiting on a system sheet, such as a provider's sign-in.
  const [isAboveModals] = useState(isModalPresented);
  const cover = (
    <View style={styles.layer} testID={testID}>
      <LoadingSpinner />
    </View>
  );
  return isAboveModals ? <WindowOverlay>{cover}</WindowOverlay> : cover;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
