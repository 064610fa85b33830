import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch } from '@/foundation/store/hooks';
import {
  AccessRefused,
  isPhotoAccessRefused,
  type PickedPhoto,
  type PickOptions,
  pickPhoto,
  pickPhotos,
} from '@/platform/photo-library';
import { openSystemSettings } from '@/platform/system-settings';

const ASK_FOR_ACCESS = {
  text: 'Cannot access images. Please allow Quorvel to access images in settings.',
  buttonText: 'Open settings',
  cancel: true,
  onPress: openSystemSettings,
};

/** Handles a failed pick. If access is denied, it offers to open the system settings. */
function useFailedPick() {
  const dispatch = useAppDispatch();
  return (error: unknown) => {
    if (error instanceof AccessRefused || isPhotoAccessRefused(error)) dispatch(openGlobalConfirmModal(ASK_FOR_ACCESS));
    else noteFailure(error);
    return null;
  };
}

/** Lets the user choose a photo; null when none comes. */
export function usePhotoLibrary() {
  const onFailure = useFailedPick();
  return (options: PickOptions): Promise<PickedPhoto | null> => pickPhoto(options).catch(onFailure);
}

/** Lets the user choose up to `limit` photos. */
export function useAlbumLibrary() {
  const onFailure = useFailedPick();
  return async (limit: number): Promise<PickedPhoto[]> => (await pickPhotos(limit).catch(onFailure)) ?? [];
}
