import { LinearGradient } from 'expo-linear-gradient';
import { createContext, use } from 'react';
import { Animated, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ScreenWidth } from '@/foundation/grid';
import { useLoop } from './use-loop';

const BAND = ScreenWidth / 2;
const SHINE = [`${ColorSet.gray8}00`, ColorSet.gray8, `${ColorSet.gray8}00`] as const;

const Shine = createContext<Animated.AnimatedInterpolation<number> | null>(null);

/** Holds the placeholder shapes of one item, with a shine that moves over them. */
export function Skeleton({ style, children, ...rest }: ViewProps) {
  const time = useLoop(1500);
  const left = time.interpolate({ inputRange: [0, 1], outputRange: [-BAND, ScreenWidth] });
  return (
    <View {...rest} style={[{ width: '100%', overflow: 'hidden' }, style]}>
      <Shine value={left}>{children}</Shine>
    </View>
  );
}

/** One placeholder shape; its props are its style. It clips the shimmer, which would show as a dark band on white. */
export function Block(look: ViewStyle) {
  const translateX = use(Shine);
  return (
    <View style={{ backgroundColor: ColorSet.gray9, overflow: 'hidden', ...look }}>
      {translateX ? (
        <Animated.View style={[styles.shine, { transform: [{ translateX }] }]}>
          <LinearGradient colors={SHINE} end={{ x: 1, y: 0 }} start={{ x: 0, y: 0 }} style={{ flex: 1 }} />
        </Animated.View>
      ) : null}
    </View>
  );
}

/** A shape in place of a line of text. */
export function Line({ height = 20, ...look }: ViewStyle & { height?: number }) {
  return <Block borderRadius={height / 4} height={height} marginBottom={12} {...look} />;
}

export function Circle({ size, ...look }: ViewStyle & { size: number }) {
  return <Block borderRadius={size} height={size} width={size} {...look} />;
}

const styles = StyleSheet.create({
  shine: { position: 'absolute', top: 0, bottom: 0, left: 0, width: BAND, pointerEvents: 'none' },
});
