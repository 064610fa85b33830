/*
 * Draws one pressable row with a round icon on the left and a header over a caption beside it. It
 * keeps no state: the texts, the icon and the action come from the props, and the grey background
 * while pressed comes from `Pressable` itself.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';

export interface CreateItemProps {
  icon: IconName;
  header: string;
  caption: string;
  /**
   * Without it the row still turns grey under a finger, but nothing follows.
   */
  onPress?: () => void;
}

/** A row of the sheets that offer what can be created. */
export function CreateItem({ icon, header, caption, onPress }: CreateItemProps) {
  return (
    <Pressable
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.row, pressed && { backgroundColor: ColorSet.gray9 }]}
    >
      <View style={styles.icon}>
        <Icon name={icon} size={18} />
      </View>
      <View style={styles.texts}>
        <TextBody>{header}</TextBody>
        <TextCaption size={1}>{caption}</TextCaption>
      </View>
    </Pressable>
  );
}

/**
 * `texts` takes the width that the icon leaves, so long captions wrap inside the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: '100%',
    paddingVertical: 12,
    paddingHorizontal: SectionMargin,
  },
  icon: {
    width: 32,
    height: 32,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 32,
    backgroundColor: ColorSet.gray8,
  },
  texts: { flex: 1, gap: 2 },
});
