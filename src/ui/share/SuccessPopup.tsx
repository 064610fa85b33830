import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { nativeDriver } from '@/platform/system';
import { Icon } from '@/ui/icons/Icon';
import { announce } from '@/ui/text/announce';
import { TextBody } from '@/ui/text/texts';

/** Shows for a moment in the middle of its parent, once, when it mounts. Touches pass through it. */
export function SuccessPopup({ text = 'Added' }: { text?: string }) {
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const fade = (toValue: number, duration: number) =>
      Animated.timing(opacity, { toValue, duration, useNativeDriver: nativeDriver });
    const run = Animated.sequence([fade(0.82, 400), Animated.delay(1000), fade(0, 200)]);
    run.start();
    return () => run.stop();
  }, [opacity]);
  useEffect(() => announce(text), [text]);

  return (
    <View style={[StyleSheet.absoluteFill, styles.layer]}>
      {/* What appears together with its text is told by browsers only if it is an alert. */}
      <Animated.View accessibilityLiveRegion="polite" role="alert" style={[styles.box, { opacity }]}>
        <Icon name="check_white" size={26} />
        <TextBody color="white" size={1}>
          {text}
        </TextBody>
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { justifyContent: 'center', alignItems: 'center', pointerEvents: 'none' },
  box: {
    justifyContent: 'center',
    alignItems: 'center',
    minWidth: 72,
    height: 72,
    paddingHorizontal: 8,
    borderRadius: 8,
    backgroundColor: ColorSet.gray2,
  },
});
