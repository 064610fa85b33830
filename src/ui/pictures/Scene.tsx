import type { ReactNode } from 'react';
import { Circle, G, Svg } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import type { Margins } from '@/ui/icons/shape';

export interface PictureProps extends Margins {
  width?: number;
  height?: number;
}

interface SceneProps extends PictureProps {
  viewBox: string;
  children: ReactNode;
}

/** The one manner of the app's drawn pictures: white shapes in quiet grey lines, and a spot of the brand's red. */
export function Scene({ viewBox, width, height, children, ...margins }: SceneProps) {
  return (
    <Svg height={height} style={margins} viewBox={viewBox} width={width}>
      <G fill={ColorSet.white} stroke={ColorSet.gray5} strokeLinecap="round" strokeLinejoin="round" strokeWidth={2}>
        {children}
      </G>
    </Svg>
  );
}

/** The pale disc that square pictures stand on. */
export function Disc() {
  return <Circle cx={50} cy={50} fill={ColorSet.gray8} r={48} stroke="none" />;
}
