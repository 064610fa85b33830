import { Image, type ImageURISource } from 'react-native';
import { Icon, type IconName } from './Icon';

/** An icon of the app by its name, or a picture at an address. */
export type IconSource = IconName | ImageURISource;

export interface IconImageProps {
  source: IconSource;
  width?: number;
  height?: number;
}

/** Draws whichever of the two a row or a button was given. */
export function IconImage({ source, width, height }: IconImageProps) {
  if (typeof source === 'string') return <Icon height={height} name={source} width={width} />;
  return <Image resizeMode="contain" source={source} style={{ width, height }} />;
}
