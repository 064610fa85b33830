/*
 * Draws a bare icon as a button with a spoken label, and a ready-made variant for menus that sits
 * at the right end of a row.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/ui/icons/Icon';

interface IconPressProps {
  icon: IconName;
  /** What screen readers call it. */
  label: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A small icon with room around it for a finger. */
export function IconPress({ icon, label, onPress, style }: IconPressProps) {
  // The pressed style comes last, so the dimming holds even if `style` sets an opacity.
  return (
    <Pressable
      aria-label={label}
      onPress={onPress}
      role="button"
      style={({ pressed }) => [styles.area, style, pressed && styles.pressed]}
    >
      <Icon name={icon} size={20} />
    </Pressable>
  );
}

/**
 * The area is 40 wide around an icon of 20, leaving 10 on each side. The right margin of -10
 * cancels that room, so the icon itself lines up with the row's edge.
 */
export const MenuPress = (props: Pick<IconPressProps, 'label' | 'onPress'>) => (
  <IconPress {...props} icon="iconFilledGray2NavigationMorethreedot" style={styles.atRight} />
);

const styles = StyleSheet.create({
  area: { width: 40, height: 40, justifyContent: 'center', alignItems: 'center' },
  pressed: { opacity: 0.5 },
  atRight: { marginLeft: 'auto', marginRight: -10 },
});
