import type { ReactNode } from 'react';
import { Circle, G, Svg } from 'react-native-svg';
import { ColorSet } from '@/foundation/colors';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import type { NamedIconProps } from '@/ui/icons/named-icons';

export type PictureProps = NamedIconProps;

interface SceneProps extends PictureProps {
  viewBox: string;
  children: ReactNode;
}

/** The frame and style of all the app's drawn pictures: white shapes in quiet grey lines, and a spot of the brand's red. */
export function Scene({ viewBox, width, height, children, source, style, testID, ...margins }: SceneProps) {
  const frame = { width, height, testID, style: [margins, style] };
  if (source) return <IconWrapper {...frame} name={source} />;
  return (
    <Svg {...frame} viewBox={viewBox}>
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
