import { Circle, Svg } from 'react-native-svg';
import { type ColorKey, ColorSet } from '@/foundation/colors';

/** The app's mark, as in `src/assets/app/mark.svg`: a ring that a ball leaves, together a Q. */
export function Logo({ width = 48, color = 'primary8' }: { width?: number; color?: ColorKey }) {
  const ink = ColorSet[color];
  return (
    <Svg height={width} viewBox="11 11 72 72" width={width}>
      <Circle
        cx={47}
        cy={47}
        fill="none"
        r={29}
        stroke={ink}
        strokeDasharray="141.7 40.5"
        strokeLinecap="round"
        strokeWidth={13}
        transform="rotate(85 47 47)"
      />
      <Circle cx={71} cy={71} fill={ink} r={9.5} />
    </Svg>
  );
}
