import { useRef, useState } from 'react';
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
  const position = useRef({
    layoutMeasurement: { height: 0 },
    contentOffset: { y: 0 },
    contentSize: { height: Number.POSITIVE_INFINITY },
  });
  // In a tall window the photos may leave nothing to scroll, so each new size is looked at too.
  const follow = (change: Partial<typeof position.current>) => {
    Object.assign(position.current, change);
    if (isCloseToBottom(position.current)) setShownCount(shownCount + step);
  };
  if (photos.length === 0) return <Notice text="No photos" />;
  return (
    <Container
      onContentSizeChange={(_width, height) => follow({ contentSize: { height } })}
      onLayout={({ nativeEvent }) => follow({ layoutMeasurement: nativeEvent.layout })}
      onScroll={({ nativeEvent }) => follow(nativeEvent)}
      // With a longer pause, Android may never report where a scroll has ended.
      scrollEventThrottle={16}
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
