/*
 * Draws the picture as shapes in a 239 by 190 coordinate space inside the shared `Scene`.
 */
import { Circle, Path } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { type PictureProps, Scene } from './Scene';

/** A ball asleep before an empty goal: for a wait that has come to nothing. */
export function BoringSoccerPicture(props: PictureProps) {
  // Later shapes cover earlier ones, so the net comes before the posts and the ball after both.
  // Callers can override the size because `props` follows the defaults; `viewBox` comes last, so
  // the drawing scales instead of being cropped.
  return (
    <Scene height={190} width={239} {...props} viewBox="0 0 239 190">
      <Path d="M30 52h180v104H30Z" fill={ColorSet.gray8} stroke="none" />
      <Path
        d="M60 52v104M90 52v104M120 52v104M150 52v104M180 52v104M30 78h180M30 104h180M30 130h180"
        stroke={ColorSet.gray7}
      />
      <Path d="M30 156V52h180v104" fill="none" stroke={ColorSet.gray6} strokeWidth={5} />
      <Path d="M8 157h223" stroke={ColorSet.gray7} />
      <Circle cx={104} cy={146} r={30} />
      <Path d="m104 134 11.5 8.5-4.5 13.5H97l-4.5-13.5Z" fill={ColorSet.gray5} />
      <Path d="M104 134v-18M115.5 142.5l17-6M111 156l10.5 14M97 156l-10.5 14M92.5 142.5l-17-6" />
      <Path d="M132 102h9l-9 11h9M150 76h14l-14 17h14" fill="none" stroke={ColorSet.primary8} strokeWidth={3} />
    </Scene>
  );
}
