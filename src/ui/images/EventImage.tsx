/*
 * Stacks a picture, an optional veil and an optional cancelled band in a banner of fixed height.
 */
import { StyleSheet, View } from 'react-native';
import { RowHeight } from '@/foundation/grid';
import { CanceledBand } from './CanceledBand';
import { ImageWrapper } from './ImageWrapper';

interface EventImageProps {
  photo?: string;
  /**
   * `ImageViewer` leaves this unset and draws the band itself, above its gradient.
   */
  isCanceled?: boolean;
  /** Darkens the picture slightly. */
  veil?: boolean;
}

/** The picture of an event's or a post's banner. */
export function EventImage({ photo, isCanceled, veil = true }: EventImageProps) {
  return (
    <View style={styles.banner}>
      <ImageWrapper height="100%" photoUrl={photo} width="100%" />
      {veil ? <View style={[StyleSheet.absoluteFill, styles.veil]} /> : null}
      {isCanceled ? <CanceledBand /> : null}
    </View>
  );
}

/**
 * The picture's height of 100% is measured against this fixed banner height.
 */
const styles = StyleSheet.create({
  banner: { width: '100%', height: 28 * RowHeight },
  veil: { backgroundColor: 'rgba(34, 34, 34, 0.25)' },
});
