import { useState } from 'react';
import { View } from 'react-native';
import { dismissKeyboard } from '@/platform/keyboard';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { ProfilePicture } from '@/ui/rows/ProfilePicture';

interface PhotoFieldProps {
  value: string | null;
  onChange: (photo: string) => void;
  isUploading: boolean;
  /** Opens the phone's library. */
  pickImage: () => void;
}

/** The back end removes the photo when it gets a single space. */
const REMOVED = ' ';

export function PhotoField({ value, onChange, isUploading, pickImage }: PhotoFieldProps) {
  const [isSheetOpen, setSheetOpen] = useState(false);

  const openSheet = () => {
    dismissKeyboard();
    setSheetOpen(true);
  };

  return (
    <View style={{ alignItems: 'center', marginBottom: 12 }}>
      {/* Disabled during an upload, whose result would overwrite any choice made meanwhile. */}
      <ProfilePicture edit isLoading={isUploading} onPress={isUploading ? undefined : openSheet} uri={value?.trim()} />
      <PickerModal accessibilityLabel="Profile photo" setModalVisible={setSheetOpen} visible={isSheetOpen}>
        <PickerModalItem closesFirst label="Choose from Library" onPress={pickImage} />
        <PickerModalItem label="Remove Profile Photo" onPress={() => onChange(REMOVED)} />
      </PickerModal>
    </View>
  );
}
