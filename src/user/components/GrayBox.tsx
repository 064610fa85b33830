/*
 * Draws a padded band at least 40 points high, with one small line of text centred vertically when
 * there is any. The caller's `style` comes last in the style array, so it overrides the box's own
 * values.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { TextBody } from '@/ui/text/texts';

interface GrayBoxProps {
  /**
   * An empty string counts as no text: the band is still drawn, with nothing inside.
   */
  text?: string;
  /** Makes the text the heading of the rows below. */
  isBold?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The grey band above, between and below white rows. */
export function GrayBox({ text, isBold, style }: GrayBoxProps) {
  return (
    <View style={[styles.box, style]}>
      {text ? (
        <TextBody
          color={isBold ? 'gray2' : 'gray4'}
          role={isBold ? 'heading' : undefined}
          size={1}
          weight={isBold ? 1 : 0}
        >
          {text}
        </TextBody>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    minHeight: 40,
    justifyContent: 'center',
    paddingHorizontal: SectionMargin,
    paddingVertical: 10,
    backgroundColor: ColorSet.gray8,
  },
});
