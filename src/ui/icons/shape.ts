import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type Margins = Pick<ViewStyle, 'marginTop' | 'marginRight' | 'marginBottom' | 'marginLeft'>;

/** What an icon's drawing is given. Drawings of our own take what they need of it. */
export interface ShapeProps {
  width: number;
  height: number;
  color: string;
  fill: string;
  strokeWidth: number;
  viewBox?: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  children?: ReactNode;
}
