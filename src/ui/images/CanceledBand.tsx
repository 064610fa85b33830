/*
 * Draws a translucent strip with a fixed label, positioned absolutely over the foot of the view
 * that holds it, so it takes no room in the layout.
 */
import { StyleSheet, View } from 'react-native';
import { TextCaption } from '@/ui/text/texts';

/** The band along the foot of a cancelled event's picture. */
export function CanceledBand() {
  return (
    <View style={styles.band}>
      <TextCaption color="gray9" size={1}>
        Canceled
      </TextCaption>
    </View>
  );
}

const styles = StyleSheet.create({
  band: {
    position: 'absolute',
    bottom: 0,
    justifyContent: 'center',
    alignItems: 'center',
    width: '100%',
    height: 32,
    backgroundColor: 'rgba(34, 34, 34, 0.8)',
  },
});
