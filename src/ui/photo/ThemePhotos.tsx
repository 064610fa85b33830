import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { RowHeight } from '@/foundation/grid';
import { isCloseToBottom } from '@/foundation/helpers/close-to-bottom';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { Container } from '@/ui/layout/grid';
import { Notice } from '@/ui/page/Notice';

interface ThemePhotosProps<Photo> {
  photos: readonly Photo[];
  /** A photo without an address is left out. */
  addressOf: (photo: Photo) => string;
  onChoose: (photo: Photo) => void;
  /** How many more photos appear near the end of the list. */
  step: number;
}

const FIRST_SHOWN = 6;

/** The cover photos of one theme. Use the theme as its `key`, so that each theme begins at the top. */
export function ThemePhotos<Photo>({ photos, addressOf, onChoose, step }: ThemePhotosProps<Photo>) {
  const [shownCount, setShownCount] = useState(FIRST_SHOWN);
  if (photos.length === 0) return <Notice text="No photos" />;
  return (
    <Container
      onScroll={({ nativeEvent }) => {
        if (isCloseToBottom(nativeEvent)) setShownCount(shownCount + step);
      }}
      scrollEventThrottle={500}
      testID="theme-photos"
    >
      {photos.slice(0, shownCount).map((photo, index) => {
        const address = addressOf(photo);
        if (!address) return null;
        return (
          <Pressable
            accessibilityLabel={`Photo ${index + 1}`}
            accessibilityRole="button"
            key={address}
            onPress={() => onChoose(photo)}
            style={({ pressed }) => [styles.photo, pressed && styles.pressed]}
          >
            <ImageWrapper height="100%" photoUrl={address} width="100%" />
          </Pressable>
        );
      })}
    </Container>
  );
}

const styles = StyleSheet.create({
  photo: { width: '100%', height: 28 * RowHeight, marginBottom: RowHeight },
  pressed: { opacity: 0.8 },
});
