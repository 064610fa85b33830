import { StyleSheet, View } from 'react-native';
import { IMAGE_ASSET_URL } from '@/foundation/settings';
import { RemotePicture } from '@/ui/images/RemotePicture';

interface RolePictureProps {
  /** Its name among the product's fixed pictures. */
  file: string;
  shape: keyof typeof shapes;
}

/** It is decoration: the text beside it says the same. */
export const RolePicture = ({ file, shape }: RolePictureProps) => (
  <View aria-hidden style={shapes[shape]}>
    <RemotePicture address={`${IMAGE_ASSET_URL}/imageasset/${file}`} fit="contain" />
  </View>
);

const shapes = StyleSheet.create({
  badge: { width: 28, height: 28, borderRadius: 14, overflow: 'hidden' },
  banner: { width: 269, height: 136 },
});
