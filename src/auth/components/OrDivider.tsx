/*
 * Draws a horizontal rule broken by the word "Or".
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextBody } from '@/ui/text/texts';

/** The "Or" line between two sign-in methods. */
export function OrDivider() {
  return (
    <View style={styles.row}>
      <View style={styles.line} />
      <TextBody color="gray4" size={1}>
        Or
      </TextBody>
      <View style={styles.line} />
    </View>
  );
}

/**
 * The two lines take 40% each, which leaves 20% of the row for the word; `space-between` puts it
 * in the middle.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' },
  line: { width: '40%', height: 1, backgroundColor: ColorSet.gray8 },
});
