/*
 * Draws a small 84 by 56 picture whose background and foreground both depend on `kind`. The shared
 * `Scene` supplies the white fill and grey lines that shapes use unless they set their own. When a
 * `source` is passed, `Scene` shows that image and none of these shapes.
 */
import { Circle, Path, Rect } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { type PictureProps, Scene } from './Scene';

interface EventKindPictureProps extends PictureProps {
  kind: 'game' | 'private' | 'group';
}

/**
 * Background colour by kind. A new kind needs an entry here and a branch below; without the branch
 * only the coloured ground would show.
 */
const grounds = { game: ColorSet.secondary10, private: ColorSet.gray8, group: ColorSet.errorSecond };

/** Stands for an event that has no photo of its own. */
export function EventKindPicture({ kind, ...props }: EventKindPictureProps) {
  // The ground has no stroke and is drawn first, since it fills the whole view box and would hide
  // whatever came before it.
  return (
    <Scene height={56} width={84} {...props} viewBox="0 0 84 56">
      <Rect fill={grounds[kind]} height={56} stroke="none" width={84} />
      {kind === 'game' ? (
        <>
          <Path d="M42 0v56M0 14h12v28H0M84 14H72v28h12" fill="none" stroke={ColorSet.white} />
          <Circle cx={42} cy={28} fill="none" r={15} stroke={ColorSet.white} />
          <Circle cx={42} cy={28} r={8} />
          <Path d="m42 24 4 3-1.500 4.500h-5L38 27Z" fill={ColorSet.gray5} />
        </>
      ) : null}
      {kind === 'private' ? (
        <>
          <Path d="M35 27v-6a7 7 0 0 1 14 0v6" fill="none" />
          <Rect height={17} rx={3} width={24} x={30} y={26} />
          <Circle cx={42} cy={34.5} fill={ColorSet.primary8} r={2.5} stroke="none" />
        </>
      ) : null}
      {kind === 'group' ? (
        <>
          <Path d="M18 44a10 11 0 0 1 20 0ZM46 44a10 11 0 0 1 20 0ZM29 46a13 14 0 0 1 26 0Z" />
          <Circle cx={28} cy={26} r={6} />
          <Circle cx={56} cy={26} r={6} />
          <Circle cx={42} cy={23} r={7.5} />
        </>
      ) : null}
    </Scene>
  );
}
