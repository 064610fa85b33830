import { type ReactNode, useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { CardButton } from './CardButton';

export interface PressableCardProps {
  /** What the card is called for those who don't see it, usually its title. Its texts are read after that; `SaidByCard` holds those that repeat it. */
  accessibilityLabel: string;
  accessibilityHint?: string;
  /** Without it and `onLongPress` the card only shows its content. */
  onPress?: () => void;
  onLongPress?: () => void;
  /** Lays out the children, as on a `View`. */
  style?: StyleProp<ViewStyle>;
  /** Laid over `style` while the card is held down. */
  pressedStyle?: StyleProp<ViewStyle>;
  testID?: string;
  children: ReactNode;
}

/**
 * A pressable row or card that contains buttons or links of its own. Screen readers do not look inside a button, so the
 * card handles touches without that role, and a sibling of the content acts as the button for keyboards and screen
 * readers.
 */
export function PressableCard(props: PressableCardProps) {
  const { accessibilityLabel, accessibilityHint, onPress, onLongPress, style, pressedStyle, testID, children } = props;
  const [isHeld, setHeld] = useState(false);
  const [hasFocus, setFocus] = useState(false);
  const isPressable = Boolean(onPress ?? onLongPress);
  const presses = {
    onPress,
    onLongPress,
    onPressIn: pressedStyle ? () => setHeld(true) : undefined,
    onPressOut: () => setHeld(false),
  };
  const look = [style, isHeld && pressedStyle, hasFocus && styles.focused];

  if (!isPressable) {
    return (
      <View style={style} testID={testID}>
        {children}
      </View>
    );
  }
  return (
    <Pressable {...presses} accessible={false} focusable={false} style={look} tabIndex={-1} testID={testID}>
      <CardButton
        {...presses}
        accessibilityHint={accessibilityHint}
        accessibilityLabel={accessibilityLabel}
        onFocusChange={setFocus}
      />
      {children}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  focused: { outlineStyle: 'solid', outlineWidth: 2, outlineOffset: -2, outlineColor: ColorSet.gray2 },
});
