/*
 * Draws the pictures that stand in for empty lists and areas. Each one places its shapes in a
 * fixed view box and leaves the size, margins and default colours to `Scene`. The square ones
 * share a size and start with `Disc`, which must come first because later shapes are painted over
 * it. One accent in `primary8` marks each picture.
 */
import { Circle, G, Path, Rect } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { Disc, type PictureProps, Scene } from './Scene';

/**
 * Default size of the square pictures. It is spread before `props`, so a caller's width or height
 * wins.
 */
const SQUARE = { width: 100, height: 100 };

export function NoEvent(props: PictureProps) {
  // The dots form a calendar grid of two rows. The middle place of the second row, at 50, 63, is
  // left out of the grey group and filled by the larger coloured dot.
  return (
    <Scene {...SQUARE} {...props} viewBox="0 0 100 100">
      <Disc />
      <Rect height={46} rx={6} width={50} x={25} y={28} />
      <Path d="M25 41h50M37 23v10M63 23v10" />
      <G fill={ColorSet.gray7} stroke="none">
        {[36, 50, 64].map((cx) => (
          <Circle cx={cx} cy={51} key={cx} r={3.5} />
        ))}
        <Circle cx={36} cy={63} r={3.5} />
        <Circle cx={64} cy={63} r={3.5} />
      </G>
      <Circle cx={50} cy={63} fill={ColorSet.primary8} r={4.5} stroke="none" />
    </Scene>
  );
}

export function NoPost(props: PictureProps) {
  // The badge's outline has the grey of the disc, so it looks cut out of the bubble's corner.
  return (
    <Scene {...SQUARE} {...props} viewBox="0 0 100 100">
      <Disc />
      <Path d="M30 27h40a6 6 0 0 1 6 6v28a6 6 0 0 1-6 6H50L38 78V67h-8a6 6 0 0 1-6-6V33a6 6 0 0 1 6-6Z" />
      <Path d="M34 41h32M34 51h18" stroke={ColorSet.gray7} strokeWidth={4} />
      <Circle cx={73} cy={30} fill={ColorSet.primary8} r={6} stroke={ColorSet.gray8} />
    </Scene>
  );
}

export function NoTraining(props: PictureProps) {
  // The bullets are lines only 0.1 long: the round line caps inherited from `Scene` turn them into
  // dots about 6 wide. With other caps they would all but vanish.
  return (
    <Scene {...SQUARE} {...props} viewBox="0 0 100 100">
      <Disc />
      <Rect height={52} rx={6} width={42} x={29} y={26} />
      <Rect height={9} rx={3} width={18} x={41} y={21} />
      <G strokeWidth={4}>
        <Path d="M48 44h14M48 55h14M48 66h9" stroke={ColorSet.gray7} />
        <Path d="M38 44h.1" stroke={ColorSet.primary8} strokeWidth={6} />
        <Path d="M38 55h.1M38 66h.1" stroke={ColorSet.gray6} strokeWidth={6} />
      </G>
    </Scene>
  );
}

export function NoResultsPicture(props: PictureProps) {
  // The handle starts at 60, 60, just inside the lens's rim, and is drawn first so that the white
  // lens covers its end.
  return (
    <Scene {...SQUARE} {...props} viewBox="0 0 100 100">
      <Disc />
      <Path d="m60 60 15 15" strokeWidth={7} />
      <Circle cx={46} cy={46} r={20} />
      <Path d="m40 40 12 12m0-12-12 12" stroke={ColorSet.primary8} strokeWidth={3} />
    </Scene>
  );
}

/**
 * Drawn around the middle of its base, at 0, 0, and then moved to `x` on the line y = 92. Scaling
 * happens about that point, so people of all sizes stand on the same line: at 1.1 the head's
 * centre is at 92 - 41 × 1.1 = 46.9.
 */
function Person({ x, scale = 1 }: { x: number; scale?: number }) {
  return (
    <G transform={`translate(${x} 92) scale(${scale})`}>
      <Path d="M-26 0a26 27 0 0 1 52 0Z" />
      <Circle cx={0} cy={-41} r={15} />
    </G>
  );
}

/** For lists without groups or reviews. */
export function EmptyListPicture(props: PictureProps) {
  // The larger middle person comes after the outer two because it overlaps them.
  return (
    <Scene height={107} width={212} {...props} viewBox="0 0 212 107">
      <Path d="M14 92a92 84 0 0 1 184 0Z" fill={ColorSet.gray8} stroke="none" />
      <Person scale={0.8} x={62} />
      <Person scale={0.8} x={150} />
      <Person scale={1.1} x={106} />
      <Path d="M8 92h196" />
      <Circle cx={128} cy={67} fill={ColorSet.primary8} r={9} stroke={ColorSet.white} />
      <Path d="M124 67h8M128 63v8" stroke={ColorSet.white} />
    </Scene>
  );
}

/** For an area where nobody has set up anything yet. */
export function EarthPicture(props: PictureProps) {
  // The pin follows the globe and its grid so that it covers their lines. Its tip is at 90, 92.
  return (
    <Scene height={160} width={180} {...props} viewBox="0 0 180 160">
      <Circle cx={90} cy={86} fill={ColorSet.gray8} r={66} stroke={ColorSet.gray6} />
      <G fill="none" stroke={ColorSet.gray6}>
        <Path d="M24 86h132M90 20v132M33 52a110 110 0 0 0 114 0M33 120a110 110 0 0 1 114 0" />
        <Path d="M90 20a60 66 0 0 0 0 132M90 20a60 66 0 0 1 0 132" />
      </G>
      <Path
        d="M90 92C76 76 68 64 68 50a22 22 0 0 1 44 0c0 14-8 26-22 42Z"
        fill={ColorSet.primary8}
        stroke={ColorSet.white}
      />
      <Circle cx={90} cy={50} r={8} stroke="none" />
    </Scene>
  );
}
