/*
 * Draws one pressable row of the place pages: an optional icon, a text and an optional caption
 * below it.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface PlaceRowProps {
  text: string;
  /**
   * Only undefined leaves the caption out. An empty string still draws one, whose `minHeight` of
   * 16 keeps the row from changing height when the current town's caption goes from "Loading..."
   * to nothing.
   */
  caption?: string;
  icon?: IconName;
  /** Truncates the text and the caption to this many lines each. */
  numberOfLines?: number;
  onPress: () => void;
}

export function PlaceRow({ text, caption, icon, numberOfLines, onPress }: PlaceRowProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: ColorSet.gray8 }]}
    >
      {icon ? <Icon name={icon} size={24} /> : null}
      <View style={styles.texts}>
        <TextBody numberOfLines={numberOfLines}>{text}</TextBody>
        {caption === undefined ? null : (
          <TextCaption numberOfLines={numberOfLines} style={styles.caption}>
            {caption}
          </TextCaption>
        )}
      </View>
    </Pressable>
  );
}

/**
 * `flex: 1` gives the texts the width left beside the icon, so that long ones wrap or are
 * truncated there.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 56,
    paddingHorizontal: SectionMargin,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  texts: { flex: 1, gap: 4 },
  caption: { minHeight: 16, lineHeight: 16 },
});
