import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Logo } from '@/ui/pictures/Logo';

/** What the app shows until it knows who the user is. */
export function Splash() {
  return (
    <View accessibilityLabel="Quorvel" style={styles.splash} testID="screen-splash">
      <Logo color="white" width={120} />
    </View>
  );
}

const styles = StyleSheet.create({
  splash: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: ColorSet.primary8 },
});
