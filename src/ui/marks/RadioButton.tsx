import { Pressable, View } from 'react-native';
import { ColorSet } from '@/ui/tokens/colors';

export interface RadioButtonProps {
  checked?: boolean;
  onPress?: () => void;
  /** What is chosen with it. */
  accessibilityLabel?: string;
}

/** The one-of-many mark. */
export function RadioButton({ checked, onPress, accessibilityLabel }: RadioButtonProps) {
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="radio"
      aria-checked={!!checked}
      hitSlop={12}
      onPress={onPress}
      style={({ pressed }) => ({
        width: 24,
        height: 24,
        justifyContent: 'center',
        alignItems: 'center',
        borderRadius: 24,
        borderWidth: 2,
        borderColor: checked ? ColorSet.primary8 : ColorSet.gray7,
        backgroundColor: pressed ? ColorSet.white : undefined,
      })}
      testID="test-radio-button-wrapper"
    >
      {checked ? (
        <View
          style={{ width: 14, height: 14, borderRadius: 14, backgroundColor: ColorSet.primary8 }}
          testID="test-radio-button-inner"
        />
      ) : null}
    </Pressable>
  );
}
