import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { IMAGE_ASSET_URL } from '@/foundation/settings';
import { IconButton } from '@/ui/buttons/IconButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody, TextHead } from '@/ui/text/texts';

const BACKGROUND = `${IMAGE_ASSET_URL}/imageasset/mygroups/nogroup3.png`;

/** @unused Leads somebody without groups to those nearby. */
export const PlayNearCard = ({ navigateExplore }: { navigateExplore: () => void }) => (
  <View style={styles.card}>
    <ImageWrapper backgroundColor="gray3" photoUrl={BACKGROUND} style={StyleSheet.absoluteFill} />
    <TextHead color="white">Play Near</TextHead>
    <TextBody color="white" size={1} textAlign="center">
      {'Explore soccer pickups or tryouts near you.\nDiscover groups or teams to join'}
    </TextBody>
    <IconButton onPress={navigateExplore} style={styles.button} text="Explore nearby" />
  </View>
);

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    gap: 16,
    width: '100%',
    height: 510,
    paddingTop: 48,
    overflow: 'hidden',
    borderRadius: 8,
  },
  button: { width: 125, backgroundColor: ColorSet.white },
});
