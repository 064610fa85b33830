import type { StyleProp, ViewStyle } from 'react-native';
import { Path } from 'react-native-svg';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { type IconShape, iconShapes } from './icon-shapes';

export type IconName = keyof typeof iconShapes;

export interface IconProps {
  name: IconName;
  /** Side of a square icon in px. */
  size?: number;
  width?: number;
  height?: number;
  /** Each icon has a colour of its own; this one replaces it. */
  color?: ColorKey;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/** In units of the 24 x 24 drawing. */
const LINE_WEIGHT = 1.75;
/** From this size in px on, the lines stop growing with the icon. */
const LARGE = 32;

/** The app's icons, all drawn in one line weight. An icon is decoration: the control around it carries the name. */
export function Icon({ name, size = 24, width = size, height = size, color, style, testID }: IconProps) {
  const { shape: Shape, color: ownColor, filled, cutout, ...part }: IconShape = iconShapes[name];
  const viewBox = width === height ? part.viewBox : (part.oblong ?? part.viewBox);
  const ink = ColorSet[color ?? ownColor];
  return (
    <Shape
      {...(viewBox ? { viewBox } : {})}
      {...{ width, height, testID }}
      color={ink}
      fill={filled ? ink : 'none'}
      strokeWidth={LINE_WEIGHT * Math.min(1, LARGE / Math.max(width, height))}
      style={[{ flexShrink: 0 }, style]}
    >
      {cutout ? <Path d={cutout} stroke={ColorSet.white} /> : null}
    </Shape>
  );
}
