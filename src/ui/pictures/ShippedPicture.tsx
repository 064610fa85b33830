import { Image, type ImageSourcePropType, type ImageStyle, type StyleProp } from 'react-native';

interface ShippedPictureProps {
  source: ImageSourcePropType;
  width: number;
  height: number;
  style?: StyleProp<ImageStyle>;
  /** Called when loading ends, on success and on failure. */
  onSettled?: () => void;
}

/** A picture that comes with the app. It is decoration: the text beside it says the same. */
export const ShippedPicture = ({ source, width, height, style, onSettled }: ShippedPictureProps) => (
  <Image aria-hidden onLoadEnd={onSettled} source={source} style={[{ width, height }, style]} />
);
