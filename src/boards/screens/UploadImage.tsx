/*
 * Lets the user pick a photo, uploads it and carries the stored photo to the next screen. The
 * round picture button and the labelled one both run pick, which waits for the photo library and
 * then hands the upload to act. The post type from the route decides which editor receives the
 * photo.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { handlePickPostImage } from '@/foundation/photos/uploads';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useAct } from '@/ui/form/use-act';
import { Icon } from '@/ui/icons/Icon';
import { usePhotoLibrary } from '@/ui/photo/use-photo-library';

const FRAME = { width: 1125, height: 672 };
const NOT_STORED = { text: 'Image uploading failed. Please try again.', buttonText: 'Ok' };

/**
 * The first step of the older post editor. Nothing opens it, and the two routes that it navigates to are not
 * registered.
 */
export default function UploadImage({ navigation, route }: ScreenProps<'UploadImage'>) {
  // Without route params the empty object keeps this line from throwing, and all three names are
  // undefined.
  const { postType, eventType, groupType } = route.params ?? {};
  const dispatch = useAppDispatch();
  const act = useAct();
  const pickPhoto = usePhotoLibrary();

  async function pick() {
    const image = await pickPhoto({ crop: FRAME });
    // Without an image nothing is uploaded and no message is shown.
    if (!image) return;
    // There are two ways to fail: an upload that returns nothing opens the modal below, while one
    // that throws leaves this function and is left to act and its onFailure.
    const upload = async () => {
      const photo = await handlePickPostImage(image);
      if (!photo) dispatch(openGlobalConfirmModal(NOT_STORED));
      else if (postType === 'event') navigation.navigate('CreateEventPost', { eventType, photo });
      else if (postType === 'group') navigation.navigate('CreateGroupPost', { groupType, photo });
    };
    // A failed upload has shown its own alert.
    await act(upload, { onFailure: () => undefined });
  }

  return (
    <View style={styles.page}>
      <Pressable aria-label="Choose a photo" onPress={pick} role="button" style={styles.circle}>
        <Icon color="gray5" name="iconOutlinePicture" size={40} />
      </Pressable>
      <PrimaryButton onPress={pick} size="large" text="Upload Photo" />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: 32, paddingHorizontal: SectionMargin, paddingTop: 48 },
  circle: {
    alignSelf: 'center',
    justifyContent: 'center',
    alignItems: 'center',
    width: 104,
    height: 104,
    borderRadius: 52,
    backgroundColor: ColorSet.gray8,
  },
});
