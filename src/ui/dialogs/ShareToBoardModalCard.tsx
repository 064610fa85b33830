import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextHead } from '@/ui/text/texts';

/** Shows in a prompt which group or event it is about. */
export function ShareToBoardModalCard({ photo, text }: { photo?: string; text?: string }) {
  return (
    <View style={styles.card}>
      <ImageWrapper borderRadius={4} height={48} photoUrl={photo} width={48} />
      <TextHead numberOfLines={2} size={4} style={styles.text}>
        {text}
      </TextHead>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    width: '100%',
    height: 64,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: ColorSet.gray7,
    borderRadius: 8,
    backgroundColor: ColorSet.gray9,
  },
  text: { flex: 1 },
});
