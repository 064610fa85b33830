/*
 * Draws a cloud with signal arcs and a slash across them, in the shared `Scene`.
 */
import { Circle, G, Path } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { type PictureProps, Scene } from './Scene';

export function NoNetworkPicture(props: PictureProps) {
  // The slash is drawn twice on the same path: 13 wide in the cloud's own grey, then 5 wide in
  // colour. That leaves a gap of 4 units on both sides, which parts it from the arcs.
  return (
    <Scene height={125} width={156} {...props} viewBox="0 0 156 125">
      <Path d="M6 112h144" stroke={ColorSet.gray7} />
      <Path
        d="M42 100a26 26 0 0 1-3-51.800 40 40 0 0 1 77-7.200 30 30 0 0 1-2 59Z"
        fill={ColorSet.gray8}
        stroke={ColorSet.gray6}
      />
      <G fill="none" stroke={ColorSet.gray5} strokeWidth={5}>
        <Path d="M51 56a38 38 0 0 1 54 0" />
        <Path d="M61 67a24 24 0 0 1 34 0" />
      </G>
      <Circle cx={78} cy={81} fill={ColorSet.gray5} r={5} stroke="none" />
      <Path d="m56 42 44 48" stroke={ColorSet.gray8} strokeWidth={13} />
      <Path d="m56 42 44 48" stroke={ColorSet.primary8} strokeWidth={5} />
    </Scene>
  );
}
