import { StyleSheet, View } from 'react-native';
import { RowHeight } from '@/foundation/grid';
import { CanceledBand } from './CanceledBand';
import { ImageWrapper } from './ImageWrapper';

interface EventImageProps {
  photo?: string;
  isCanceled?: boolean;
}

/** The picture of an event's or a post's banner, slightly darkened. */
export function EventImage({ photo, isCanceled }: EventImageProps) {
  return (
    <View style={styles.banner}>
      <ImageWrapper height="100%" photoUrl={photo} width="100%" />
      <View style={[StyleSheet.absoluteFill, styles.scrim]} />
      {isCanceled ? <CanceledBand /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { width: '100%', height: 28 * RowHeight },
  scrim: { backgroundColor: 'rgba(34, 34, 34, 0.25)' },
});
