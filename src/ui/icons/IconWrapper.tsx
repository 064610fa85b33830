import { Image, type ImageStyle, type ImageURISource, type StyleProp } from 'react-native';
import { Icon, type IconName } from './Icon';

/** An icon of the app by its name, a picture that is shipped with the app, or a picture at an address. */
export type IconSource = IconName | number | ImageURISource;

export interface IconWrapperProps {
  name: IconSource;
  /** Without a size an icon or a shipped picture keeps its own. */
  width?: number;
  height?: number;
  /** Laid over the size. */
  style?: StyleProp<ImageStyle>;
  testID?: string;
}

/** Draws an icon or a small picture at a fixed size. */
export function IconWrapper({ name, width, height, style, testID }: IconWrapperProps) {
  if (typeof name === 'string') return <Icon {...{ name, width, height, style, testID }} />;
  const size = [width !== undefined && { width }, height !== undefined && { height }];
  return <Image resizeMode="contain" source={name} style={[size, style]} testID={testID} />;
}
