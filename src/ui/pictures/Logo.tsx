import { Circle, Path, Svg } from 'react-native-svg';
import { type ColorKey, ColorSet } from '@/ui/tokens/colors';

/** The app's sign: a ball inside an open ring. */
export function Logo({ width = 48, color = 'primary8' }: { width?: number; color?: ColorKey }) {
  const ink = ColorSet[color];
  return (
    <Svg height={width} viewBox="0 0 48 48" width={width}>
      <Path d="M33.5 38.300a17 17 0 1 1 4.800-4.800" fill="none" stroke={ink} strokeLinecap="round" strokeWidth={5.5} />
      <Path d="m30 30 12 12" stroke={ink} strokeLinecap="round" strokeWidth={5.5} />
      <Circle cx={22} cy={22} fill={ink} r={5.5} />
    </Svg>
  );
}
