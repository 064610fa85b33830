/*
 * Draws a full-width, pressable cover whose look follows from two props: the address derived from
 * `photo`, and `isUploading`. With an address the picture fills the area and a badge sits in its
 * corner; without one an invitation takes the centre. While an upload runs, a dark layer with a
 * spinner replaces badge or invitation and the press is disabled. Nothing is kept here, so the
 * parent has to pass the new photo back in before it shows.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { RowHeight } from '@/foundation/grid';
import { addressOf, type PhotoInfo } from '@/foundation/photos/photo';
import { Icon } from '@/ui/icons/Icon';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { TextBody } from '@/ui/text/texts';

export interface CoverPhotoProps {
  /** A stored photo, or an address. */
  photo?: PhotoInfo | string | null;
  isUploading: boolean;
  onPress: () => void;
}

/** The cover at the head of an editor, or the invitation to choose one. `useCoverPhoto` does the choosing. */
export function CoverPhoto({ photo, isUploading, onPress }: CoverPhotoProps) {
  // One value decides label, picture and badge, so the three agree. A photo that yields no address
  // is drawn as if there were none.
  const address = addressOf(photo);
  return (
    <Pressable
      aria-busy={isUploading}
      aria-label={address ? 'Change photo' : 'Upload Photo'}
      disabled={isUploading}
      onPress={onPress}
      role="button"
      style={[styles.cover, styles.centred]}
    >
      {address ? <ImageWrapper height="100%" photoUrl={address} width="100%" /> : null}
      {isUploading ? (
        <View style={[StyleSheet.absoluteFill, styles.centred, styles.scrim]}>
          <ActivityIndicator aria-label="Uploading" color={ColorSet.white} />
        </View>
      ) : address ? (
        <View style={styles.badge}>
          <Icon name="profilePhoto" size={34} />
        </View>
      ) : (
        <View style={styles.invitation}>
          <Icon name="iconOutlinePicture" size={20} />
          <TextBody size={1} weight={1}>
            Upload Photo
          </TextBody>
        </View>
      )}
    </Pressable>
  );
}

/**
 * The badge's radius of 17 is half of its icon's 34, which makes it a circle.
 */
const styles = StyleSheet.create({
  cover: { width: '100%', height: 28 * RowHeight, backgroundColor: ColorSet.gray8 },
  centred: { justifyContent: 'center', alignItems: 'center' },
  scrim: { backgroundColor: 'rgba(0, 0, 0, 0.7)' },
  badge: { position: 'absolute', right: 16, bottom: 16, borderRadius: 17, backgroundColor: ColorSet.gray2 },
  invitation: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingVertical: 10,
    paddingHorizontal: 16,
    borderRadius: 4,
    backgroundColor: ColorSet.white,
  },
});
