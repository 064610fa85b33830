import { useState } from 'react';
import type { ImageStyle, StyleProp, ViewStyle } from 'react-native';
import { ImageWrapper, type ImageWrapperProps } from './ImageWrapper';

const FULL = 'imagecontainer';
const SMALL = 'thumbnailcontainer';

export interface ThumbnailProps extends Omit<ImageWrapperProps, 'photoUrl' | 'width' | 'height' | 'style'> {
  /** The full picture's address. */
  uri?: string | null;
  /** Its width and height are the box's size. */
  style: StyleProp<ViewStyle>;
  /** Not read: a thumbnail covers its box. */
  resizeMode?: ImageStyle['resizeMode'];
}

/** The small variant of a stored photo; the full picture where the store has no small one. */
export function Thumbnail({ uri, resizeMode: _, onError, ...rest }: ThumbnailProps) {
  const [withoutSmall, setWithoutSmall] = useState<string>();
  const address = withoutSmall === uri ? uri?.replace(SMALL, FULL) : uri?.replace(FULL, SMALL);
  return (
    <ImageWrapper
      {...rest}
      onError={() => {
        if (uri && address?.includes(SMALL)) setWithoutSmall(uri);
        else onError?.();
      }}
      photoUrl={address}
    />
  );
}
