/*
 * Shows whether something is active by a green or gray dot beside a switch, and keeps no state: a
 * press only calls `onPress`, and the caller has to pass the new `isActive` for the dot to change.
 */
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { GrayDot, GreenDot } from '@/ui/marks/status-dots';
import { SwitchItem } from '@/ui/rows/SwitchItem';

/** The switch that activates or deactivates a listing or a package. */
export function ActiveSwitch({ isActive, onPress }: { isActive: boolean; onPress: () => void }) {
  return (
    <View style={styles.row}>
      {isActive ? <GreenDot /> : <GrayDot />}
      <View style={styles.switch}>
        <SwitchItem on={isActive} onPress={onPress} text="Active" />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, paddingHorizontal: SectionMargin },
  switch: { flex: 1 },
});
