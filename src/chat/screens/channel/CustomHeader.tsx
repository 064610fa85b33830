/*
 * Shows a header title that can be pressed, with an optional line below it, or a pulsing bar as
 * long as the title is empty. The two are separate components, so the title mounts when its text
 * arrives, and its animation starts then. A later change of the text keeps it mounted.
 */
import { Animated, Pressable, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { system } from '@/platform/system';
import { useLoop } from '@/ui/loading/use-loop';
import { useAnimation } from '@/ui/page/use-animation';
import { TextCaption, TextSubTitle } from '@/ui/text/texts';

interface CustomHeaderProps {
  title: string;
  subtitle: string;
  onPress: () => void;
}

const isAndroid = system === 'android';

function Placeholder() {
  // Both ends have the same opacity, so the bar does not jump when the loop starts over. A quarter
  // of the way through it is 0.7.
  const opacity = useLoop(1400).interpolate({ inputRange: [0, 0.5, 1], outputRange: [0.4, 1, 0.4] });
  return <Animated.View style={[styles.placeholder, { opacity }]} />;
}

function Title({ title, subtitle, onPress }: CustomHeaderProps) {
  // The native driver can animate opacity, but not layout properties such as width or height.
  const opacity = useAnimation({ doAnimation: true, duration: 300, useNativeDriver: true });
  return (
    <Animated.View style={{ opacity }}>
      <Pressable
        accessibilityRole="button"
        onPress={onPress}
        style={[styles.button, { alignItems: subtitle ? 'center' : 'flex-start' }]}
      >
        <TextSubTitle numberOfLines={1} style={[styles.title, !!subtitle && styles.lifted]}>
          {title}
        </TextSubTitle>
        {subtitle ? <TextCaption>{subtitle}</TextCaption> : null}
      </Pressable>
    </Animated.View>
  );
}

/** A channel's title in the header; a pulsing bar while there is none. */
export const CustomHeader = (props: CustomHeaderProps) => (props.title ? <Title {...props} /> : <Placeholder />);

const styles = StyleSheet.create({
  button: { justifyContent: 'center', minHeight: 44 },
  title: { maxWidth: 200, marginLeft: isAndroid ? 5 : 0 },
  lifted: { marginTop: -7 },
  placeholder: { width: 150, height: isAndroid ? 20 : 15, borderRadius: 22, backgroundColor: ColorSet.gray9 },
});
