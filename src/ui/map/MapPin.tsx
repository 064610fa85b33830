/*
 * Draws a pin of fixed size from back to front: faint shadow, white-edged drop, white dot.
 */
import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';

/**
 * The shadow reaches it: centre 54 plus radius 3. The view box repeats the number, so change both
 * together.
 */
export const PIN_HEIGHT = 57;

/** The app's marker. Its tip is the middle of its lower edge. */
export function MapPin() {
  return (
    <Svg height={PIN_HEIGHT} viewBox="0 0 52 57" width={52}>
      <Ellipse cx={26} cy={54} fill={ColorSet.gray2} opacity={0.2} rx={9} ry={3} />
      <Path
        d="M26 54C20 46 8 36 8 23a18 18 0 0 1 36 0c0 13-12 23-18 31Z"
        fill={ColorSet.primary8}
        stroke={ColorSet.white}
        strokeLinejoin="round"
        strokeWidth={2}
      />
      <Circle cx={26} cy={23} fill={ColorSet.white} r={7} />
    </Svg>
  );
}
