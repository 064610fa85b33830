import { Pressable } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';

interface UserChosenButtonProps {
  marked?: boolean;
  onPress?: () => void;
  /** Who is chosen with it. */
  accessibilityLabel: string;
}

/** @unused A round mark that is filled when its person is chosen. */
export function UserChosenButton({ marked, onPress, accessibilityLabel }: UserChosenButtonProps) {
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="checkbox"
      aria-checked={!!marked}
      onPress={onPress}
      style={{
        width: 24,
        height: 24,
        borderRadius: 24,
        borderWidth: 2,
        borderColor: marked ? ColorSet.primary8 : ColorSet.gray7,
      }}
    >
      {marked ? <Icon name="iconOnCheckbutton" size={20} /> : null}
    </Pressable>
  );
}
