/*
 * Draws two brand marks, each a single path on a 24 x 24 canvas.
 */
import { Path, Svg } from 'react-native-svg';
import type { ShapeProps } from './shape';

/**
 * Fills with `color` and ignores `fill`: `line` registers these marks, so `Icon` passes them a
 * fill of `none`.
 */
function Mark({ d, width, height, color, style, testID }: ShapeProps & { d: string }) {
  return (
    <Svg height={height} style={style} testID={testID} viewBox="0 0 24 24" width={width}>
      <Path d={d} fill={color} />
    </Svg>
  );
}

const F = 'M14.5 8H18V4h-3.5A5.5 5.5 0 0 0 9 9.5V11H6v4h3v9h4.2v-9h3.6l1-4h-4.6V9.3c0-.7.6-1.3 1.3-1.3Z';
const G = 'M12.3 10v4.2h6a6.6 6.6 0 1 1-2-6.9l3-3A10.9 10.9 0 1 0 23 12.2c0-.8-.1-1.5-.2-2.2Z';

export const FacebookMark = (props: ShapeProps) => <Mark {...props} d={F} />;
export const GoogleMark = (props: ShapeProps) => <Mark {...props} d={G} />;
