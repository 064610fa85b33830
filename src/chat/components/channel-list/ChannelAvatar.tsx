/*
 * Draws the picture of a channel in a fixed square. The channel's own image wins; without one, a
 * single other member fills the square, and two or three overlap in it at fixed places. Members
 * after the third are not drawn.
 */
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ChatUserInfo } from '../../records';
import { Avatar } from '../Avatar';

const SIZE = 44;
const BORDER = 2;
/**
 * The second circle ends at 16 + 28 = 44, the edge of the square. The first is drawn earlier and
 * needs its `zIndex` to lie on top.
 */
const PAIR = [
  { size: 28, top: 0, left: 0, zIndex: 1 },
  { size: 28, top: 16, left: 16 },
];
/**
 * The upper circle is centred, as 10 + 24 / 2 = 22 is half of 44. The lower two overlap by 5.
 */
const TRIO = [
  { size: 24, top: 0, left: 10, zIndex: 1 },
  { size: 24, top: 21, left: 0 },
  { size: 24, top: 21, left: 19 },
];

/** One of the small pictures that overlap; `size` includes its white border. */
function CustomAvatar({ image, size = 24, style }: { image: string; size?: number; style?: ViewStyle }) {
  // The border is taken off on both sides: a size of 28 leaves 24 for the picture.
  return (
    <View style={[styles.small, style]}>
      <Avatar image={image} size={size - 2 * BORDER} />
    </View>
  );
}

/** The channel's own picture, or those of up to three of the other members. */
export function ChannelAvatar({ image, others }: { image?: string; others: ChatUserInfo[] }) {
  const [first] = others;
  if (image || !first) return <Avatar image={image} size={SIZE} />;
  if (others.length === 1) return <Avatar image={first.image || 'noImage'} size={SIZE} />;
  return (
    <View style={styles.box}>
      {(others.length === 2 ? PAIR : TRIO).map(({ size, ...place }, index) => (
        <CustomAvatar image={others[index]?.image || 'noImage'} key={others[index]?.id} size={size} style={place} />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: SIZE, height: SIZE },
  small: { position: 'absolute', borderRadius: 22, borderWidth: BORDER, borderColor: ColorSet.white },
});
