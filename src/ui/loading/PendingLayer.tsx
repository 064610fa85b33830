import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/foundation/store/hooks';
import { LoadingSpinner } from './LoadingSpinner';

/** Covers the whole app while work is pending that the user has to wait for. Nothing under it can be pressed. */
export function PendingLayer() {
  const shown = useAppSelector(({ common }) => common.pending || common.hydrate);
  return shown ? (
    <View style={styles.layer} testID="pending-layer">
      <LoadingSpinner />
    </View>
  ) : null;
}

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
