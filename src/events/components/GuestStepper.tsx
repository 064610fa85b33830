import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import { useLiveText } from '@/ui/text/use-live-text';

interface GuestStepperProps {
  guests: number;
  setGuests: (guests: number) => void;
  most: number;
  disabled: boolean;
  /** The size of the minus and the plus. */
  size?: number;
}

/** The number of guests, with minus and plus buttons. */
export function GuestStepper({ guests, setGuests, most, disabled, size }: GuestStepperProps) {
  useLiveText(`${guests}`);
  const step = (by: number, icon: IconName, label: string, isAtBound: boolean) => (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="button"
      disabled={disabled || isAtBound}
      hitSlop={12}
      onPress={() => setGuests(guests + by)}
    >
      <Icon color={disabled || isAtBound ? 'gray6' : 'gray2'} name={icon} size={size} />
    </Pressable>
  );
  return (
    <View style={styles.stepper}>
      {step(-1, 'remove', 'Remove a guest', guests <= 0)}
      <TextBody accessibilityLiveRegion="polite">{guests}</TextBody>
      {step(1, 'iconOutlinePrimaryAddcircular', 'Add a guest', guests >= most)}
    </View>
  );
}

const styles = StyleSheet.create({
  stepper: { flexDirection: 'row', justifyContent: 'center', alignItems: 'center', gap: 24 },
});
