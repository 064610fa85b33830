import Svg, { Circle, Path } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';

/** What a picture box shows without a picture: a person that fills it, or a small landscape in its middle. */
export function Placeholder({ kind }: { kind: 'person' | 'picture' }) {
  if (kind === 'person') {
    return (
      <Svg height="100%" viewBox="0 0 40 40" width="100%">
        <Circle cx={20} cy={16} fill={ColorSet.white} r={7} />
        <Path d="M5 40a15 14 0 0 1 30 0z" fill={ColorSet.white} />
      </Svg>
    );
  }
  return (
    <Svg height="50%" viewBox="0 0 40 30" width="60%">
      <Circle cx={12} cy={9} fill={ColorSet.white} r={3.5} />
      <Path d="M2 28 13 16l6 6L29 10l9 18z" fill={ColorSet.white} stroke={ColorSet.white} strokeLinejoin="round" />
    </Svg>
  );
}
