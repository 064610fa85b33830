import { useState } from 'react';
import { navigate } from '@/foundation/navigation/service';
import type { PhotoInfo } from '@/foundation/photos/photo';
import { dismissKeyboard } from '@/platform/keyboard';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { type PhotoUploadOptions, usePhotoUpload } from './use-photo-upload';

export interface CoverPhotoOptions extends Omit<PhotoUploadOptions<PhotoInfo>, 'crop'> {
  /** Adds "Remove Event Photo" to the sheet. */
  onRemove?: () => void;
}

const FRAME = { width: 1920, height: 1080 };

/**
 * Changes the cover of an event or a group. The screen draws `sheet`, calls `openSheet` from `CoverPhoto` or from an icon of
 * its own, and holds its save button while `isUploading`.
 */
export function useCoverPhoto({ upload, onChange, onRemove }: CoverPhotoOptions) {
  const [isSheetOpen, setSheetOpen] = useState(false);
  const { pick, isUploading } = usePhotoUpload({ crop: FRAME, upload, onChange });

  const openSheet = () => {
    // The running upload would overwrite whatever is chosen meanwhile.
    if (isUploading) return;
    dismissKeyboard();
    setSheetOpen(true);
  };

  const sheet = (
    <PickerModal accessibilityLabel="Cover photo" setModalVisible={setSheetOpen} visible={isSheetOpen}>
      <PickerModalItem label="Choose a theme" onPress={() => navigate('ChooseTheme', { setPhoto: onChange })} />
      <PickerModalItem closesFirst label="Choose from Library" onPress={pick} />
      {onRemove ? <PickerModalItem label="Remove Event Photo" onPress={onRemove} /> : null}
    </PickerModal>
  );

  return { isUploading, openSheet, sheet };
}
