import { Pressable, StyleSheet } from 'react-native';

export interface CardButtonProps {
  accessibilityLabel: string;
  accessibilityHint?: string;
  onPress?: () => void;
  onLongPress?: () => void;
  onPressIn?: () => void;
  onPressOut?: () => void;
  /** Called in browsers, where the card draws its own focus ring. Phones draw one natively. */
  onFocusChange: (hasFocus: boolean) => void;
}

/**
 * The button that represents a `PressableCard` to screen readers and keyboards. It fills the card, behind the content.
 */
export function CardButton({ onFocusChange: _, ...button }: CardButtonProps) {
  const { onPress, onLongPress } = button;
  return (
    <Pressable
      {...button}
      accessibilityActions={onLongPress && [{ name: 'longpress', label: 'More options' }]}
      accessibilityRole="button"
      onAccessibilityAction={({ nativeEvent }) => nativeEvent.actionName === 'longpress' && onLongPress?.()}
      // Without it VoiceOver taps the middle of the card, where another button may lie.
      onAccessibilityTap={onPress}
      style={StyleSheet.absoluteFill}
    />
  );
}
