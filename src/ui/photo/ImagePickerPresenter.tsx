import { useState } from 'react';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { CoverPhoto, type CoverPhotoProps } from './CoverPhoto';

interface ImagePickerPresenterProps extends Omit<CoverPhotoProps, 'onPress'> {
  openLibrary: () => void;
  /** Adds "Choose a theme". */
  openThemes?: () => void;
  /** Adds "Remove Event Photo" while there is a photo. */
  remove?: () => void;
}

/** A photo across the page, and the sheet that a press on it opens. */
export function ImagePickerPresenter({
  photo,
  isUploading,
  openLibrary,
  openThemes,
  remove,
}: ImagePickerPresenterProps) {
  const [isSheetOpen, setSheetOpen] = useState(false);
  return (
    <>
      <CoverPhoto isUploading={isUploading} onPress={() => setSheetOpen(true)} photo={photo} />
      <PickerModal accessibilityLabel="Add a photo" setModalVisible={setSheetOpen} visible={isSheetOpen}>
        {openThemes ? <PickerModalItem closesFirst label="Choose a theme" onPress={openThemes} /> : null}
        <PickerModalItem closesFirst label={photo ? 'Change Photo' : 'Choose from Library'} onPress={openLibrary} />
        {photo && remove ? <PickerModalItem label="Remove Event Photo" onPress={remove} /> : null}
      </PickerModal>
    </>
  );
}
