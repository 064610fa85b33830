/*
 * Draws a pressable pill with an icon before its title, and changes its background while it is
 * held.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

interface PillButtonProps {
  icon: IconName;
  title: string;
  onPress: () => void;
  /**
   * Applied last, so it wins over the pill's own style, even over the background of the held
   * state.
   */
  style?: StyleProp<ViewStyle>;
}

/** A small gray button with round ends. */
export const PillButton = ({ icon, title, onPress, style }: PillButtonProps) => (
  <Pressable
    accessibilityRole="button"
    hitSlop={6}
    onPress={onPress}
    style={({ pressed }) => [styles.pill, pressed && styles.held, style]}
  >
    <Icon color="gray2" name={icon} size={16} />
    <TextBody size={1} weight={2}>
      {title}
    </TextBody>
  </Pressable>
);

/**
 * The radius is half of the minimum height of 30, which makes the ends round. With the `hitSlop`
 * of 6 above and below, the touch area is at least 42 high.
 */
const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: 4,
    minWidth: 88,
    minHeight: 30,
    paddingHorizontal: 10,
    borderRadius: 15,
    backgroundColor: ColorSet.gray8,
  },
  held: { backgroundColor: ColorSet.gray7 },
});
