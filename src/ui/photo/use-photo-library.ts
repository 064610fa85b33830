import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { logger } from '@/foundation/reporting/logger';
import { useAppDispatch } from '@/foundation/store/hooks';
import { isPhotoAccessRefused, type PickedPhoto, type PickOptions, pickPhoto } from '@/platform/photo-library';
import { openSystemSettings } from '@/platform/system-settings';

const ASK_FOR_ACCESS = {
  text: 'Cannot access images. Please allow Quorvel to access images in settings.',
  buttonText: 'Open settings',
  cancel: true,
  onPress: openSystemSettings,
};

/** Lets the user choose a photo; null when none comes. Where the phone refuses, it shows the way to its settings. */
export function usePhotoLibrary() {
  const dispatch = useAppDispatch();
  return (options: PickOptions): Promise<PickedPhoto | null> =>
    pickPhoto(options).catch((error: unknown) => {
      if (isPhotoAccessRefused(error)) dispatch(openGlobalConfirmModal(ASK_FOR_ACCESS));
      else logger(error);
      return null;
    });
}
