import { Animated, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { useLoop } from './use-loop';

export interface LoadingAnimationProps {
  width: number;
  color: ColorKey;
}

const DOTS = [0, 1, 2];
const STEPS = [0, 0.2, 0.4, 0.6, 0.8, 1];
/** Each dot swells a step after the one before it. */
const swell = (dot: number) => STEPS.map((_, step) => (step === dot + 1 ? 1 : 0.55));

/** Three dots that swell one after the other, for as long as something is on its way. */
export function LoadingAnimation({ width, color }: LoadingAnimationProps) {
  const time = useLoop(1000);
  const side = width / 5;
  return (
    <View style={{ width, flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center' }}>
      {DOTS.map((dot) => {
        const size = time.interpolate({ inputRange: STEPS, outputRange: swell(dot) });
        return (
          <Animated.View
            key={dot}
            style={{
              width: side,
              height: side,
              borderRadius: side,
              backgroundColor: ColorSet[color],
              opacity: size,
              transform: [{ scale: size }],
            }}
          />
        );
      })}
    </View>
  );
}
