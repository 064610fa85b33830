import { dispatchPendingEnd, dispatchPendingStart } from '@/foundation/common/actions';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { useAppDispatch } from '@/foundation/store/hooks';
import { UPLOAD_FAILED_MESSAGE } from '@/foundation/text/messages';
import { type PickedPhoto, pickPhoto } from '@/platform/photo-library';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { type EImageHandler, PICKER_CROP, UPLOADS } from './image-handler';
import { ImagePickerStep, usePickerStep } from './use-picker-step';

export interface ImagePickerModalProps {
  visible: boolean;
  setVisible: (visible: false) => void;
  /** The current photo. */
  photo?: unknown;
  /** Takes the uploaded photo; null only when the user removes the current one. */
  setPhoto: (photo: PhotoInfo | null) => void;
  imgHandlerType: EImageHandler;
  isRemovable?: boolean;
  /** Adds "Choose a theme", which only closes this sheet; `ImagePickerContainer` has the selector behind it. */
  themes?: unknown;
}

/** The sheet that changes a photo: picks one from the library and uploads it, or removes the current one. */
export function ImagePickerModal(props: ImagePickerModalProps) {
  const { visible, setVisible, photo, setPhoto, imgHandlerType, isRemovable = false, themes } = props;
  const dispatch = useAppDispatch();

  const upload = async (image: PickedPhoto) => {
    dispatch(dispatchPendingStart());
    try {
      const uploaded = await UPLOADS[imgHandlerType](image);
      // Null would remove the photo: an upload that stored nothing is a failure.
      if (uploaded) setPhoto(uploaded);
      else handleAlert(UPLOAD_FAILED_MESSAGE);
    } catch (error) {
      noteFailure(error);
    } finally {
      dispatch(dispatchPendingEnd());
    }
  };

  const { setStep, onModalHide } = usePickerStep({
    [ImagePickerStep.PhotoLibrary]: () => pickPhoto({ crop: PICKER_CROP }).then(upload, noteFailure),
  });

  return (
    <PickerModal
      accessibilityLabel="Add a photo"
      onModalHide={onModalHide}
      setModalVisible={setVisible}
      visible={visible}
    >
      {themes ? (
        <PickerModalItem label="Choose a theme" onPress={() => setStep(ImagePickerStep.ThemeSelector)} />
      ) : null}
      <PickerModalItem label="Choose from Library" onPress={() => setStep(ImagePickerStep.PhotoLibrary)} />
      {photo && isRemovable ? <PickerModalItem label="Remove Event Photo" onPress={() => setPhoto(null)} /> : null}
    </PickerModal>
  );
}
