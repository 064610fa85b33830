import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';

export const SPINNER_SIZE = 72;

/** A white spinner on a dark panel, so that it shows on any ground. It fills its parent and lets every touch through. */
export function LoadingSpinner() {
  return (
    <View style={styles.layer}>
      <View style={styles.panel}>
        <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.white} size="small" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: {
    // Its size alone would leave it beside the middle of a parent with padding.
    ...StyleSheet.absoluteFill,
    justifyContent: 'center',
    alignItems: 'center',
    pointerEvents: 'none',
  },
  panel: {
    width: SPINNER_SIZE,
    height: SPINNER_SIZE,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 8,
    backgroundColor: ColorSet.gray2,
    opacity: 0.82,
  },
});
