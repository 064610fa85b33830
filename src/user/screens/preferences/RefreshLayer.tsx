import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { BoringSoccerPicture } from '@/ui/pictures/BoringSoccerPicture';
import { TextBody, TextHead } from '@/ui/text/texts';

/** Stands in place of the page after a call has failed. */
export function RefreshLayer({ onRefreshData }: { onRefreshData: () => void }) {
  return (
    <View role="alert" style={styles.layer}>
      <BoringSoccerPicture />
      <TextHead size={3}>Oops, Connection timed out.</TextHead>
      <TextBody color="gray4" size={1} style={styles.narrow} textAlign="center">
        Page took too long to respond. Plese try again.
      </TextBody>
      <PrimaryButton onPress={onRefreshData} size="large" style={[styles.narrow, styles.button]} text="Dismiss" />
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { flex: 1, justifyContent: 'center', alignItems: 'center', gap: 8, backgroundColor: ColorSet.white },
  narrow: { width: '60%' },
  button: { marginTop: 16 },
});
