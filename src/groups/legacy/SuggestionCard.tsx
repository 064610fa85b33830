import { Pressable, StyleSheet, View } from 'react-native';
import { boxShadow, ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextHead } from '@/ui/text/texts';

interface SuggestionCardProps {
  photoUrl: string;
  title: string;
  subtext: string;
  onPress: () => void;
}

/** @unused A card in a horizontal list of suggestions. */
export const SuggestionCard = ({ photoUrl, title, subtext, onPress }: SuggestionCardProps) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.card}>
    <ImageWrapper height={144} photoUrl={photoUrl} width="100%" />
    <View style={styles.words}>
      <TextHead size={4}>{title}</TextHead>
      <TextBody color="gray4" size={1}>
        {subtext}
      </TextBody>
    </View>
  </Pressable>
);

const styles = StyleSheet.create({
  card: {
    ...boxShadow,
    shadowColor: ColorSet.gray7,
    width: 270,
    height: 244,
    marginRight: 12,
    backgroundColor: ColorSet.white,
  },
  words: { gap: 4, padding: 16 },
});
