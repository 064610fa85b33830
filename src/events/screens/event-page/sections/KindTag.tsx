/*
 * Draws a small label of fixed height. The caller's style comes last in the array and so wins,
 * which lets the page header lay the tag across the photo while the score board keeps it in its
 * row.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { TextCaption } from '@/ui/text/texts';

/** The red label that says what kind of event this is. */
export function KindTag({ text, style }: { text: string; style?: StyleProp<ViewStyle> }) {
  return (
    <View style={[styles.tag, style]}>
      <TextCaption color="white" weight={1}>
        {text}
      </TextCaption>
    </View>
  );
}

const styles = StyleSheet.create({
  tag: {
    justifyContent: 'center',
    height: 24,
    paddingHorizontal: 8,
    borderRadius: 4,
    backgroundColor: ColorSet.primary8,
  },
});
