/*
 * Supplies gallery samples that let the photo and file pickers be tried by hand. The samples with
 * a cover and the file sample keep the choice in local state, so it shows on the screen right
 * away. `Cover` replaces the upload with a timer, `PhotoOrTheme` goes through the handler chosen
 * by `imgHandlerType`, and the bare sheet discards its result.
 */
import { useState } from 'react';
import { EPhotoContainer, EPhotoSize } from '@/foundation/enums';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { type PickedFile, pickFiles } from '@/platform/file-picker';
import { openerSample } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { TextBody } from '@/ui/text/texts';
import { CoverPhoto } from './CoverPhoto';
import ImagePickerContainer, { type ImagePickerContainerProps } from './ImagePickerContainer';
import { ImagePickerModal } from './ImagePickerModal';
import { EImageHandler } from './image-handler';
import { useCoverPhoto } from './use-cover-photo';

const THEME: PhotoInfo = {
  id: 0,
  name: 'field-1',
  extension: 'png',
  container: EPhotoContainer.Theme,
  size: EPhotoSize.Normal,
};

/** Nobody is signed in here, so a theme stands in for what was picked. */
const upload = () => new Promise<PhotoInfo[]>((resolve) => setTimeout(() => resolve([THEME]), 1500));

/**
 * After a pick the cover shows its uploading state for 1.5 seconds and then `THEME`, whichever
 * photo was picked.
 */
function Cover() {
  const [photo, setPhoto] = useState<PhotoInfo>();
  // `onRemove` stays undefined until there is a photo, which keeps the remove row out of the
  // sheet.
  const { isUploading, openSheet, sheet } = useCoverPhoto({
    upload,
    onChange: setPhoto,
    onRemove: photo && (() => setPhoto(undefined)),
  });
  return (
    <>
      <CoverPhoto isUploading={isUploading} onPress={openSheet} photo={photo} />
      {sheet}
    </>
  );
}

function PhotoOrTheme() {
  // The container's own type is used because all three kinds arrive here: an uploaded photo, a
  // theme's address, and null on removal.
  const [photo, setPhoto] = useState<ImagePickerContainerProps['photo']>();
  return (
    <ImagePickerContainer allowsThemes imgHandlerType={EImageHandler.Normal} isRemovable {...{ photo, setPhoto }} />
  );
}

function Files() {
  // Each pick replaces the list. An empty list joins to an empty string, so the text falls back to
  // "Pick files".
  const [files, setFiles] = useState<PickedFile[]>([]);
  return (
    <TextBody
      accessibilityRole="button"
      color="link"
      onPress={() => pickFiles().then(setFiles)}
      style={{ paddingHorizontal: 24 }}
    >
      {files.map(({ name, mime, size }) => `${name} (${mime}, ${size} bytes)`).join('\n') || 'Pick files'}
    </TextBody>
  );
}

/**
 * In the first sample `photo` only has to be truthy for the remove row to appear.
 */
export const samples: Sample[] = [
  openerSample('ImagePickerModal', 'Change photo', (visible, setVisible) => (
    <ImagePickerModal
      imgHandlerType={EImageHandler.Member}
      isRemovable
      photo="photo"
      setPhoto={() => undefined}
      setVisible={setVisible}
      visible={visible}
    />
  )),
  {
    title: 'CoverPhoto with useCoverPhoto',
    draw: Cover,
  },
  { title: 'ImagePickerContainer with ThemeSelectorModal', draw: PhotoOrTheme },
  { title: 'pickFiles', draw: Files },
];
