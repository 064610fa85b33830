import { Pressable, type StyleProp, type ViewStyle } from 'react-native';
import { Icon } from '@/ui/icons/Icon';

interface ClearButtonProps {
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** The cross that empties a text field. */
export function ClearButton({ onPress, style, testID }: ClearButtonProps) {
  return (
    <Pressable
      accessibilityLabel="Clear text"
      accessibilityRole="button"
      hitSlop={12}
      onPress={onPress}
      style={style}
      testID={testID}
    >
      <Icon name="close" size={16} />
    </Pressable>
  );
}
