/*
 * Joins the cover to the sheet that changes it. A press on the cover opens the sheet, and its rows
 * work in two ways: library and themes only record a step, which `usePickerStep` runs after the
 * sheet has reported `onModalHide`, while removal calls `remove` at once. Only the sheet's open
 * state is held here; the photo and the upload belong to the parent.
 */
import { useState } from 'react';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { CoverPhoto, type CoverPhotoProps } from './CoverPhoto';
import { ImagePickerStep, usePickerStep } from './use-picker-step';

interface ImagePickerPresenterProps extends Omit<CoverPhotoProps, 'onPress'> {
  openLibrary: () => void;
  /** Adds "Choose a theme". */
  openThemes?: () => void;
  /** Adds "Remove Event Photo" while there is a photo. */
  remove?: () => void;
}

/** @unused A photo across the page, and the sheet that a press on it opens. */
export function ImagePickerPresenter({
  photo,
  isUploading,
  openLibrary,
  openThemes,
  remove,
}: ImagePickerPresenterProps) {
  const [isSheetOpen, setSheetOpen] = useState(false);
  // Without `openThemes` its entry is undefined, and a sheet closed without a choice leaves the
  // step at `None`; in both cases nothing runs.
  const { setStep, onModalHide } = usePickerStep({
    [ImagePickerStep.PhotoLibrary]: openLibrary,
    [ImagePickerStep.ThemeSelector]: openThemes,
  });
  return (
    <>
      <CoverPhoto isUploading={isUploading} onPress={() => setSheetOpen(true)} photo={photo} />
      <PickerModal
        accessibilityLabel="Add a photo"
        onModalHide={onModalHide}
        setModalVisible={setSheetOpen}
        visible={isSheetOpen}
      >
        {openThemes ? (
          <PickerModalItem label="Choose a theme" onPress={() => setStep(ImagePickerStep.ThemeSelector)} />
        ) : null}
        <PickerModalItem
          label={photo ? 'Change Photo' : 'Choose from Library'}
          onPress={() => setStep(ImagePickerStep.PhotoLibrary)}
        />
        {photo && remove ? <PickerModalItem label="Remove Event Photo" onPress={remove} /> : null}
      </PickerModal>
    </>
  );
}
