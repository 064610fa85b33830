import { memo, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { RemotePicture } from '@/ui/images/RemotePicture';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';

export interface AvatarProps {
  /** An image address, or "noImage" for the default user picture. */
  image?: string | null;
  name?: string;
  size?: number;
}

const SIZE = 32;
const FONT_SIZE = 14;

const initialsOf = (name: string) =>
  name
    .split(' ')
    .slice(0, 2)
    .map(([letter]) => letter)
    .join('');

/** The chat service stores any value as `image`, so it may not be a string. */
function Picture({ image, size, onError }: { image: unknown; size: number; onError: () => void }) {
  if (typeof image !== 'string') return <Icon name="combinedShape" size={size * 0.6} />;
  if (image === 'noImage') return <Icon name="userBig" size={size * 0.6} />;
  return <RemotePicture accessibilityLabel="initials" address={image} onError={onError} />;
}

function AvatarView({ image, name, size = SIZE }: AvatarProps) {
  const { avatar, colors } = useChatTheme();
  const [imageError, setImageError] = useState(false);
  const disc = [styles.disc, { width: size, height: size, borderRadius: size / 2 }];
  const letters = { color: colors.textLight, fontSize: (FONT_SIZE * size) / SIZE };
  return (
    <View style={[styles.container, css(avatar.container)]}>
      {image && !imageError ? (
        <View style={[disc, styles.image, css(avatar.image)]}>
          <Picture image={image} onError={() => setImageError(true)} size={size} />
        </View>
      ) : (
        <View style={[disc, styles.fallback, css(avatar.fallback)]}>
          <Text style={[styles.text, letters, css(avatar.text)]}>{initialsOf(name ?? '')}</Text>
        </View>
      )}
    </View>
  );
}
AvatarView.displayName = 'Avatar';
AvatarView.themePath = 'avatar';

/** The round picture of a person or a channel; without one, the initials. */
export const Avatar = memo(themed(AvatarView));

const styles = StyleSheet.create({
  container: { alignItems: 'center' },
  disc: { alignItems: 'center', justifyContent: 'center', overflow: 'hidden' },
  image: { backgroundColor: ColorSet.gray8 },
  fallback: { backgroundColor: ColorSet.primary7 },
  text: { fontWeight: 'bold', textTransform: 'uppercase' },
});
