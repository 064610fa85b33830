import { Pressable, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';

export interface RadioButtonProps {
  checked?: boolean;
  /** Without it the mark only shows the choice: the row around it takes the press and says its state. */
  onPress?: () => void;
  /** What is chosen with it. */
  accessibilityLabel?: string;
  /** Several such marks can be on, so a screen reader calls each a checkbox. */
  isMultiple?: boolean;
}

/** The one-of-many mark. */
export function RadioButton({ checked, onPress, accessibilityLabel, isMultiple }: RadioButtonProps) {
  const ring: ViewStyle = {
    width: 24,
    height: 24,
    justifyContent: 'center',
    alignItems: 'center',
    borderRadius: 24,
    borderWidth: 2,
    borderColor: checked ? ColorSet.primary8 : ColorSet.gray7,
  };
  const dot = checked ? (
    <View
      style={{ width: 14, height: 14, borderRadius: 14, backgroundColor: ColorSet.primary8 }}
      testID="test-radio-button-inner"
    />
  ) : null;
  if (!onPress) {
    return (
      <View style={ring} testID="test-radio-button-wrapper">
        {dot}
      </View>
    );
  }
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={isMultiple ? 'checkbox' : 'radio'}
      aria-checked={!!checked}
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => [ring, pressed && { backgroundColor: ColorSet.white }]}
      testID="test-radio-button-wrapper"
    >
      {dot}
    </Pressable>
  );
}
