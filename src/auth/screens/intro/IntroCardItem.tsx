import { StyleSheet, View } from 'react-native';
import { ScreenWidth, SectionMargin } from '@/foundation/grid';
import { hasHomeIndicator } from '@/platform/device-shape';
import { ShippedPicture } from '@/ui/pictures/ShippedPicture';
import { TextBody, TextHead } from '@/ui/text/texts';
import { type IntroSlide, PICTURE_SHAPE } from './slides';

interface IntroCardItemProps {
  slide: IntroSlide;
  /** While false, the picture is not loaded yet. */
  isDrawn: boolean;
  onDrawn?: () => void;
}

export function IntroCardItem({ slide, isDrawn, onDrawn }: IntroCardItemProps) {
  return (
    <View style={styles.slide}>
      <TextHead size={1} style={styles.text} textAlign="center">
        {slide.content}
      </TextHead>
      <TextBody color="gray4" size={1} style={[styles.text, styles.subtitle]} textAlign="center">
        {slide.subtitle}
      </TextBody>
      <View style={[styles.frame, { backgroundColor: slide.sky }]}>
        {isDrawn ? (
          <ShippedPicture
            height={height}
            onSettled={onDrawn}
            source={slide.imageSource}
            style={styles[slide.anchor ?? 'bottom']}
            width={width}
          />
        ) : null}
      </View>
    </View>
  );
}

const width = ScreenWidth * 0.85;
const height = width / PICTURE_SHAPE;

const styles = StyleSheet.create({
  slide: { flexGrow: 1, width: ScreenWidth, alignItems: 'center' },
  text: { marginHorizontal: SectionMargin },
  subtitle: { marginTop: 8, marginBottom: hasHomeIndicator ? 35 : 90 },
  frame: { flex: 1, width, maxHeight: height, borderTopLeftRadius: 24, borderTopRightRadius: 24, overflow: 'hidden' },
  top: { position: 'absolute', top: 0 },
  bottom: { position: 'absolute', bottom: 0 },
});
