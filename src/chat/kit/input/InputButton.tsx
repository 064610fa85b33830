import { Pressable, StyleSheet } from 'react-native';
import { Icon, type IconName } from '@/ui/icons/Icon';

interface InputButtonProps {
  label: string;
  icon: IconName;
  onPress: () => void;
  disabled?: boolean;
}

/** An icon in the input row. */
export function InputButton({ label, icon, onPress, disabled }: InputButtonProps) {
  return (
    <Pressable
      {...{ onPress, disabled }}
      accessibilityLabel={label}
      accessibilityRole="button"
      style={({ pressed }) => [styles.button, pressed && styles.pressed]}
    >
      <Icon name={icon} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' },
  pressed: { opacity: 0.5 },
});
