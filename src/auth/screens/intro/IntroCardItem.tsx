/*
 * Lays out one slide of the intro: a heading, a subtitle and, below them, a tall picture in a
 * frame with rounded top corners. The frame takes the height the texts leave and cuts off what
 * does not fit, while the picture inside keeps its full size and is pinned to one edge. Until the
 * caller lets the picture load, the frame shows the slide's sky colour.
 */
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { hasHomeIndicator } from '@/platform/device-shape';
import { ShippedPicture } from '@/ui/pictures/ShippedPicture';
import { TextBody, TextHead } from '@/ui/text/texts';
import { type IntroSlide, PICTURE_ASPECT_RATIO } from './slides';

interface IntroCardItemProps {
  slide: IntroSlide;
  slideWidth: number;
  /** While false, the picture is not loaded yet. */
  showsPicture: boolean;
  /**
   * Handed on to the picture, so it cannot fire before `showsPicture` is true.
   */
  onPictureSettled?: () => void;
}

export function IntroCardItem({ slide, slideWidth, showsPicture, onPictureSettled }: IntroCardItemProps) {
  // A slide 400 wide gets a picture 340 wide and about 699 high (340 / (700 / 1440)).
  const width = slideWidth * 0.85;
  const height = width / PICTURE_ASPECT_RATIO;
  return (
    <View style={[styles.slide, { width: slideWidth }]}>
      <TextHead size={1} style={styles.text} textAlign="center">
        {slide.content}
      </TextHead>
      <TextBody color="gray4" size={1} style={[styles.text, styles.subtitle]} textAlign="center">
        {slide.subtitle}
      </TextBody>
      <View style={[styles.frame, { width, maxHeight: height, backgroundColor: slide.sky }]}>
        {showsPicture ? (
          <ShippedPicture
            height={height}
            onSettled={onPictureSettled}
            source={slide.imageSource}
            style={styles[slide.anchor ?? 'bottom']}
            width={width}
          />
        ) : null}
      </View>
    </View>
  );
}

/**
 * `top` and `bottom` are looked up by the slide's `anchor`, so their names must match its values.
 */
const styles = StyleSheet.create({
  slide: { flexGrow: 1, alignItems: 'center' },
  text: { marginHorizontal: SectionMargin },
  subtitle: { marginTop: 8, marginBottom: hasHomeIndicator ? 35 : 90 },
  frame: { flex: 1, borderTopLeftRadius: 24, borderTopRightRadius: 24, overflow: 'hidden' },
  top: { position: 'absolute', top: 0 },
  bottom: { position: 'absolute', bottom: 0 },
});
