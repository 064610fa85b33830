/*
 * Shows the user's home town as a pressable row and hosts the dialog in which another place is
 * chosen. It keeps no state: the town, the open flag and the handlers come from the `home` object
 * that the parent obtains from `useHomeLocation`. A press calls `openChooser`, and a picked place
 * goes back through `choose`, which changes `home.location` and so the row.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/ui/icons/Icon';
import { LocationSelector } from '@/ui/places/LocationSelector';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { useHomeLocation } from './use-home-location';

interface HomeLocationFieldProps {
  home: ReturnType<typeof useHomeLocation>;
  /** False: the chooser opens without the keyboard. */
  autoFocus?: boolean;
}

/** Where the user lives; a press opens the chooser. */
export function HomeLocationField({ home, autoFocus }: HomeLocationFieldProps) {
  // An empty address counts as none: the row and its label then both read "Set Location", without
  // the "Your location:" prefix.
  const address = home.location?.address;
  const shown = address || 'Set Location';
  return (
    <View>
      <TextCaption>Your location:</TextCaption>
      <Pressable
        accessibilityLabel={address ? `Your location: ${address}` : shown}
        accessibilityRole="button"
        onPress={home.openChooser}
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      >
        <Icon name="pickup_secondary9" size={24} />
        <TextBody color="secondary9" style={styles.address}>
          {shown}
        </TextBody>
      </Pressable>
      <LocationSelector
        autoFocus={autoFocus}
        close={home.closeChooser}
        getLocation={home.choose}
        isVisible={home.isChoosing}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, minHeight: 44 },
  pressed: { opacity: 0.6 },
  address: { flexShrink: 1 },
});
