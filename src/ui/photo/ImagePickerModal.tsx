import { dispatchPendingEnd, dispatchPendingStart } from '@/foundation/common/actions';
import type { PhotoInfo } from '@/foundation/photos/photo';
import {
  handleImagePick,
  handlePickGroupsImage,
  handlePickMemberImage,
  handlePickPostImage,
} from '@/foundation/photos/uploads';
import { handleAlert } from '@/foundation/reporting/alert';
import { logger } from '@/foundation/reporting/logger';
import { useAppDispatch } from '@/foundation/store/hooks';
import { type PickedPhoto, pickPhoto } from '@/platform/photo-library';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { useAfterHide } from '@/ui/pickers/use-after-hide';
import { EImageHandler } from './image-handler';

export interface ImagePickerModalProps {
  visible: boolean;
  setVisible: (visible: false) => void;
  /** The current photo. */
  photo?: unknown;
  /** Takes the uploaded photo; null only when the user removes the current one. */
  setPhoto: (photo: PhotoInfo | null) => void;
  imgHandlerType: EImageHandler;
  isRemovable?: boolean;
}

const CROP = { width: 1125, height: 672 };

const UPLOADS = {
  [EImageHandler.Normal]: (image: PickedPhoto) => handleImagePick({}, image),
  [EImageHandler.Post]: handlePickPostImage,
  [EImageHandler.Groups]: handlePickGroupsImage,
  [EImageHandler.Member]: handlePickMemberImage,
};

/** The sheet that changes a photo: picks one from the library and uploads it, or removes the current one. */
export function ImagePickerModal(props: ImagePickerModalProps) {
  const { visible, setVisible, photo, setPhoto, imgHandlerType, isRemovable = false } = props;
  const dispatch = useAppDispatch();

  const upload = async (image: PickedPhoto) => {
    dispatch(dispatchPendingStart());
    try {
      const uploaded = await UPLOADS[imgHandlerType](image);
      // Null would remove the photo: an upload that stored nothing is a failure.
      if (uploaded) setPhoto(uploaded);
      else handleAlert('Error in uploading photo');
    } catch (error) {
      logger(error);
    } finally {
      dispatch(dispatchPendingEnd());
    }
  };

  const library = useAfterHide(100, () => pickPhoto({ crop: CROP }).then(upload, logger));

  return (
    <PickerModal
      accessibilityLabel="Add a photo"
      onModalHide={library.onModalHide}
      setModalVisible={setVisible}
      visible={visible}
    >
      <PickerModalItem label="Choose from Library" onPress={library.ask} />
      {photo && isRemovable ? <PickerModalItem label="Remove Event Photo" onPress={() => setPhoto(null)} /> : null}
    </PickerModal>
  );
}
