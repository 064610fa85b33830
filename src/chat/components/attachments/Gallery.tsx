/*
 * Lays out the pictures of a message as up to four tiles and opens a full-screen viewer on the one
 * pressed. The number of pictures decides the sizes of tiles and frame. Which picture is open is
 * held here: a tile sets it, the viewer changes it while paging, and closing clears it. The viewer
 * gets the addresses of all pictures, also those without a tile.
 */
import { memo, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { KitModal } from '@/ui/modal/KitModal';
import type { ChatAttachmentInfo } from '../../records';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';
import { type Alignment, bubbleCorners } from '../alignment';
import { withMessageContentContext } from '../contexts';
import { pictureOf } from './addresses';
import { GalleryViewer } from './GalleryViewer';

/**
 * With 6 pictures, tiles 0 to 3 are drawn and the last is veiled with "+ 3 more": 6 - 3, which
 * counts the veiled picture itself. Pressing it opens the viewer at index 3, and the rest follow
 * from there.
 */
const MOST_TILES = 4;
const SINGLE_HEIGHT = 200;

interface GalleryProps {
  images: ChatAttachmentInfo[];
  alignment?: Alignment;
  onLongPress?: () => void;
}

function GalleryView({ images, alignment, onLongPress }: GalleryProps) {
  const { gallery } = useChatTheme().message;
  // Undefined means closed. Index 0 is a real picture, so test against undefined and not for
  // truthiness.
  const [opened, setOpened] = useState<number>();
  const count = images.length;
  // Must stay below the hooks, which React needs to run in the same order on every render.
  if (count === 0) return null;

  // A picture without a usable address becomes an empty string and is not dropped, so that a
  // tile's index is also its index in the viewer and the count stays right.
  const addresses = images.map((image) => pictureOf(image) ?? '');
  const side = count === 3 ? gallery.halfSize : gallery.size;
  const tile = count === 1 ? { width: gallery.width, height: SINGLE_HEIGHT } : { width: side, height: side };
  // Up to three pictures the frame is as high as one tile, so they have to fit in one row of the
  // theme's width. From four on it has the height for two rows.
  const frame = { width: gallery.width, height: count < MOST_TILES ? tile.height : gallery.doubleSize };
  const close = () => setOpened(undefined);
  return (
    <>
      <View
        style={[
          styles.frame,
          frame,
          bubbleCorners(alignment),
          css(count === 1 ? gallery.single : gallery.galleryContainer),
        ]}
      >
        {addresses.slice(0, MOST_TILES).map((address, index) => (
          <Pressable
            accessibilityLabel={count === 1 ? 'Show the photo' : `Show photo ${index + 1} of ${count}`}
            accessibilityRole="button"
            // biome-ignore lint/suspicious/noArrayIndexKey: a message may hold one picture twice, and never reorders them
            key={index}
            onLongPress={onLongPress}
            onPress={() => setOpened(index)}
            style={({ pressed }) => [
              tile,
              pressed && styles.pressed,
              count > 1 && [styles.tile, css(gallery.imageContainer)],
            ]}
          >
            <ImageWrapper {...tile} isPicture photoUrl={address} />
            {count > MOST_TILES && index === MOST_TILES - 1 ? (
              <View style={[StyleSheet.absoluteFill, styles.more]}>
                <Text style={styles.moreText}>{` + ${count - index} more`}</Text>
              </View>
            ) : null}
          </Pressable>
        ))}
      </View>
      <KitModal accessibilityLabel="Photo" onBackdropPress={close} placement="fill" visible={opened !== undefined}>
        <GalleryViewer addresses={addresses} index={opened ?? 0} onClose={close} onIndexChange={setOpened} />
      </KitModal>
    </>
  );
}
GalleryView.themePath = 'message.gallery';

/** The pictures of a message, as tiles that open them. */
export const Gallery = memo(withMessageContentContext(themed(GalleryView)));

const styles = StyleSheet.create({
  frame: { flexDirection: 'row', flexWrap: 'wrap', overflow: 'hidden' },
  pressed: { opacity: 0.8 },
  // Parts the pictures, which otherwise seem to be one.
  tile: { overflow: 'hidden', borderWidth: 1, borderColor: ColorSet.white },
  more: { alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.69)' },
  moreText: { color: ColorSet.white, fontSize: 22, fontWeight: 'bold' },
});
