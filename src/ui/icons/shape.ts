import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type Margins = Pick<ViewStyle, 'marginTop' | 'marginRight' | 'marginBottom' | 'marginLeft'>;

/** The props of an icon's SVG component. Custom drawings use only some of them. */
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
