/*
 * Draws grey shapes in the places where the header, the buttons, the tabs and the menu of a
 * group's home will appear. It holds no state and reads nothing, so it can be shown before
 * anything about the group is known. To assistive technology the whole page is one progress bar
 * with a label, and the tests look for that label.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Block, Circle, Line, Skeleton } from '@/ui/loading/skeleton-parts';

/**
 * Gives the numbers from 0 up to count - 1, so 4 gives 0, 1, 2, 3. They serve as keys, which is
 * enough because the shapes never change order.
 */
const times = (count: number) => [...Array(count).keys()];

/** The outline of a group's home, while the group is read. */
export const GroupHomeSkeleton = () => (
  <Skeleton accessibilityLabel="Loading the group" accessibilityRole="progressbar" accessible style={styles.page}>
    <View style={styles.row}>
      <Block borderRadius={4} height={101} width={101} />
      <View style={styles.fill}>
        {(['90%', '60%', '75%', '30%'] as const).map((width) => (
          <Line height={14} key={width} width={width} />
        ))}
      </View>
    </View>
    <View style={styles.row}>
      <Line flex={1} height={24} marginBottom={0} />
    </View>
    <View style={styles.row}>
      <Block borderRadius={4} flex={1} height={40} />
      <Block borderRadius={4} height={40} width={40} />
    </View>
    <View style={styles.tabs}>
      {times(4).map((key) => (
        <Line height={14} key={key} marginBottom={0} width={46} />
      ))}
      <Block bottom={0} height={3} left={0} position="absolute" width={94} />
    </View>
    <View style={styles.grid}>
      {times(9).map((key) => (
        <View key={key} style={styles.item}>
          <Circle size={48} />
          <Line height={14} marginBottom={0} width={60} />
        </View>
      ))}
    </View>
  </Skeleton>
);

/**
 * Three items of 30% fill 90% of a row and a fourth does not fit, so the nine items wrap into
 * three rows.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: 16, paddingTop: 24 },
  fill: { flex: 1 },
  row: { flexDirection: 'row', gap: 16, marginHorizontal: SectionMargin },
  tabs: {
    flexDirection: 'row',
    justifyContent: 'space-around',
    alignItems: 'center',
    height: 40,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: ColorSet.gray7,
  },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 40, margin: SectionMargin },
  item: { alignItems: 'center', gap: 8, width: '30%' },
});
