import { useState } from 'react';
import { View } from 'react-native';
import { handleImagePick } from '@/foundation/photos/uploads';
import { handleAlert } from '@/foundation/reporting/alert';
import { dismissKeyboard } from '@/platform/keyboard';
import { usePhotoLibrary } from '@/ui/photo/use-photo-library';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { useAfterHide } from '@/ui/pickers/use-after-hide';
import { ProfilePicture } from '@/ui/rows/ProfilePicture';

interface PhotoFieldProps {
  value: string | null;
  onChange: (photo: string) => void;
  isUploading: boolean;
  setUploading: (isUploading: boolean) => void;
}

/** What tells the back end to remove the photo. */
const REMOVED = ' ';

export function PhotoField({ value, onChange, isUploading, setUploading }: PhotoFieldProps) {
  const [isSheetOpen, setSheetOpen] = useState(false);
  const pickFromLibrary = usePhotoLibrary();

  const pickImage = async () => {
    const image = await pickFromLibrary({ crop: 'free' });
    if (!image) return;
    setUploading(true);
    try {
      const address = await handleImagePick<string>({}, image);
      if (address) onChange(address);
      else handleAlert('Error in uploading photo');
    } catch {
      // The upload has told the user.
    } finally {
      setUploading(false);
    }
  };
  const library = useAfterHide(300, pickImage);

  const openSheet = () => {
    dismissKeyboard();
    setSheetOpen(true);
  };

  return (
    <View style={{ alignItems: 'center', marginBottom: 12 }}>
      {/* The end of an upload would undo whatever was chosen during it. */}
      <ProfilePicture edit isLoading={isUploading} onPress={isUploading ? undefined : openSheet} uri={value?.trim()} />
      <PickerModal
        accessibilityLabel="Profile photo"
        onModalHide={library.onModalHide}
        setModalVisible={setSheetOpen}
        visible={isSheetOpen}
      >
        <PickerModalItem label="Choose from Library" onPress={library.ask} />
        <PickerModalItem label="Remove Profile Photo" onPress={() => onChange(REMOVED)} />
      </PickerModal>
    </View>
  );
}
