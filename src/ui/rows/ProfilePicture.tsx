/*
 * Draws a round thumbnail inside a pressable circle, with a dark veil and spinner over it while
 * `isLoading` is set and a badge in the corner when `edit` is set. The three settings are
 * independent: `isLoading` marks the photo as busy but does not hold back presses.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { Thumbnail } from '@/ui/images/Thumbnail';

export interface ProfilePictureProps {
  uri?: string | null;
  /**
   * Without it the photo is disabled and announced as an image instead of a button; `edit` alone
   * changes the label and adds the badge but makes nothing pressable.
   */
  onPress?: () => void;
  /** Shows that the photo can be changed. */
  edit?: boolean;
  /** Darkens the photo while a new one is saved. */
  isLoading?: boolean;
}

/** The large round photo at the head of a profile. */
export function ProfilePicture({ uri, onPress, edit, isLoading }: ProfilePictureProps) {
  return (
    <Pressable
      accessibilityLabel={edit ? 'Change photo' : 'Photo'}
      accessibilityRole={onPress ? 'button' : 'image'}
      aria-busy={isLoading}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.circle, pressed && { backgroundColor: ColorSet.white }]}
    >
      <Thumbnail style={styles.circle} type="avatar" uri={uri} />
      {isLoading ? (
        <View style={[styles.circle, styles.loading]}>
          <ActivityIndicator aria-label="Loading" color={ColorSet.white} size="small" />
        </View>
      ) : null}
      {edit ? (
        <View style={styles.badge}>
          <Icon name="profilePhoto" size={34} />
        </View>
      ) : null}
    </Pressable>
  );
}

/**
 * `loading` is combined with `circle`, which gives the veil the photo's size and round shape, and
 * its absolute position lays it over the photo instead of below.
 */
const styles = StyleSheet.create({
  circle: { width: 100, height: 100, borderRadius: 50 },
  loading: {
    position: 'absolute',
    justifyContent: 'center',
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.7)',
  },
  badge: { position: 'absolute', right: 0, bottom: 0, borderRadius: 34, backgroundColor: '#000' },
});
