/*
 * Placeholder for a list of reviews while it loads: a title bar, a separator and three rows, each
 * with a circle beside two short lines and four longer ones. It takes no props and keeps no state,
 * so it can be shown before anything about the reviews is known.
 */
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { Circle, Line, Skeleton } from '@/ui/loading/skeleton-parts';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';

export const ReviewsSkeleton = () => (
  <Skeleton aria-label="Loading" role="progressbar">
    <Line height={32} margin={SectionMargin} marginBottom={SectionMargin} />
    <SettingsSeperator />
    {[1, 2, 3].map((row) => (
      <View key={row} style={styles.row}>
        <Circle size={32} />
        <View style={styles.lines}>
          <Line height={14} width={120} />
          <Line height={14} width={80} />
          {[1, 2, 3, 4].map((line) => (
            <Line height={12} key={line} />
          ))}
        </View>
      </View>
    ))}
  </Skeleton>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, marginTop: 16, marginHorizontal: SectionMargin },
  lines: { flex: 1 },
});
