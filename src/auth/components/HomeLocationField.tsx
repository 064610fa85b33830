import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { PlaceInfo } from '@/foundation/places/place';
import { dismissKeyboard } from '@/platform/keyboard';
import { Icon } from '@/ui/icons/Icon';
import { LocationSelector } from '@/ui/places/LocationSelector';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface HomeLocationFieldProps {
  address?: string;
  onChoose: (place: PlaceInfo) => void;
  /** False: the chooser opens without the keyboard. */
  autoFocus?: boolean;
}

/** Where the user lives; a press opens the chooser. */
export function HomeLocationField({ address, onChoose, autoFocus }: HomeLocationFieldProps) {
  const [isOpen, setOpen] = useState(false);
  const shown = address || 'Set Location';
  return (
    <View>
      <TextCaption>Your location:</TextCaption>
      <Pressable
        accessibilityLabel={address ? `Your location: ${address}` : shown}
        accessibilityRole="button"
        onPress={() => {
          dismissKeyboard();
          setOpen(true);
        }}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Icon name="pickup_secondary9" size={24} />
        <TextBody color="secondary9" style={styles.address}>
          {shown}
        </TextBody>
      </Pressable>
      <LocationSelector autoFocus={autoFocus} close={() => setOpen(false)} getLocation={onChoose} isVisible={isOpen} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  pressed: { opacity: 0.6 },
  address: { flexShrink: 1 },
});
