import { useState } from 'react';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { ImagePickerPresenter } from './ImagePickerPresenter';
import { type EImageHandler, PICKER_CROP, UPLOADS } from './image-handler';
import { ThemeSelectorModal } from './ThemeSelectorModal';
import { usePhotoUpload } from './use-photo-upload';
import { useThemes } from './use-themes';

export interface ImagePickerContainerProps {
  /** An uploaded photo, or the address of a theme's. */
  photo?: PhotoInfo | string | null;
  /** Null only when the user removes the current photo. */
  setPhoto: (photo: PhotoInfo | string | null) => void;
  imgHandlerType: EImageHandler;
  isRemovable?: boolean;
  allowsThemes?: boolean;
}

/**
 * Shows a photo and lets the user change it: to one from the phone's library, or to a theme.
 * @unused `useCoverPhoto` is what forms use.
 */
export default function ImagePickerContainer(props: ImagePickerContainerProps) {
  const { photo, setPhoto, imgHandlerType, isRemovable, allowsThemes } = props;
  const themes = useThemes();
  const [isChoosingTheme, setChoosingTheme] = useState(false);
  const { pick, isUploading } = usePhotoUpload({
    crop: PICKER_CROP,
    upload: async (image) => {
      const stored = await UPLOADS[imgHandlerType](image);
      return stored && [stored];
    },
    onChange: setPhoto,
  });
  return (
    <>
      <ImagePickerPresenter
        isUploading={isUploading}
        openLibrary={pick}
        openThemes={allowsThemes ? () => setChoosingTheme(true) : undefined}
        photo={photo}
        remove={isRemovable ? () => setPhoto(null) : undefined}
      />
      <ThemeSelectorModal setPhoto={setPhoto} setVisible={setChoosingTheme} themes={themes} visible={isChoosingTheme} />
    </>
  );
}
