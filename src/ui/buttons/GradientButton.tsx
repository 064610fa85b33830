/*
 * Draws a pressable pill with a gradient, an optional icon and a label, and passes presses
 * straight to the caller. The outer pressable carries the minimum size and the button role, while
 * the gradient inside grows to fill it. No network or pending state is read here.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';

export interface GradientButtonProps {
  text: string;
  icon?: IconName;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A small pill whose red deepens from left to right. */
export function GradientButton({ text, icon, onPress, style }: GradientButtonProps) {
  // `style` comes last in the list, so a caller's own opacity would win over the dimming while
  // held.
  return (
    <Pressable
      accessibilityLabel={text}
      accessibilityRole="button"
      onPress={onPress}
      style={({ pressed }) => [styles.pill, pressed && styles.held, style]}
    >
      <LinearGradient
        colors={['#fc797d', ColorSet.primary8]}
        end={{ x: 1, y: 0 }}
        start={{ x: 0, y: 0 }}
        style={styles.fill}
      >
        {icon ? <Icon color="gray9" name={icon} size={16} /> : null}
        <TextBody color="gray9" size={1} weight={2}>
          {text}
        </TextBody>
      </LinearGradient>
    </Pressable>
  );
}

/**
 * `pill` and `fill` repeat the radius of 20 because the pill does not clip its child: without it
 * the gradient would show square corners.
 */
const styles = StyleSheet.create({
  pill: { minWidth: 72, minHeight: 32, borderRadius: 20 },
  held: { opacity: 0.8 },
  fill: {
    flexGrow: 1,
    flexDirection: 'row',
    justifyContent: 'center',
    alignItems: 'center',
    gap: 4,
    paddingHorizontal: 8,
    borderRadius: 20,
  },
});
