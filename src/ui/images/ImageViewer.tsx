import { LinearGradient } from 'expo-linear-gradient';
import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { CanceledBand } from './CanceledBand';
import { EventImage } from './EventImage';
import { ImageViewerModal } from './ImageViewerModal';

export interface ImageViewerProps {
  /** Address of the banner's picture. */
  photoCard?: string;
  /** Address of the picture that a press shows on the whole screen; without it the banner is no button. */
  photoOrigin?: string;
  isCanceled?: boolean;
  /** Darkens the banner, the top most, so that a header can be read on it. */
  gradient?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** The banner of an event's or a post's picture. */
export function ImageViewer({ photoCard, photoOrigin, isCanceled, gradient = true, style }: ImageViewerProps) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <Pressable
        accessibilityLabel={photoOrigin ? 'Show the photo' : undefined}
        accessibilityRole={photoOrigin ? 'button' : undefined}
        disabled={!photoOrigin}
        onPress={() => setOpen(true)}
        style={({ pressed }) => [{ opacity: pressed ? 0.9 : 1 }, style]}
      >
        <EventImage photo={photoCard} veil={gradient} />
        {gradient ? (
          <LinearGradient
            colors={['rgba(0, 0, 0, 0.55)', 'rgba(0, 0, 0, 0.45)', 'rgba(0, 0, 0, 0.3)', 'rgba(0, 0, 0, 0.01)']}
            locations={[0, 0.26, 0.58, 1]}
            style={StyleSheet.absoluteFill}
          />
        ) : null}
        {isCanceled ? <CanceledBand /> : null}
      </Pressable>
      {photoOrigin ? <ImageViewerModal closeModal={() => setOpen(false)} photo={photoOrigin} visible={open} /> : null}
    </>
  );
}
