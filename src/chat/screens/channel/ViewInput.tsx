import { useState } from 'react';
import { View } from 'react-native';
import { handleAlert } from '@/foundation/reporting/alert';
import { noteFailure } from '@/foundation/reporting/faults';
import { useBottomInset } from '@/platform/device-shape';
import { AccessRefused, type PickedPhoto, pickPhotos, takePhoto } from '@/platform/photo-library';
import { openSystemSettings } from '@/platform/system-settings';
import { useLater } from '@/ui/page/use-later';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { InputButton } from '../../kit/input/InputButton';
import { useMessageInputContext } from '../../kit/input/input-state';
import { MessageInput } from '../../kit/input/MessageInput';

/** A system picker cannot open until the menu has closed. */
const PICKER_AFTER_MS = 1000;

const REFUSALS = {
  E_NO_LIBRARY_PERMISSION: { title: 'Photo permission', what: 'photos' },
  E_NO_CAMERA_PERMISSION: { title: 'Camera permission', what: 'camera' },
};

function tellRefusal(error: unknown) {
  noteFailure(error);
  if (!(error instanceof AccessRefused)) return;
  const { title, what } = REFUSALS[error.code];
  handleAlert(title, `You need to grant QUORVEL access to your ${what} in order to send photos.`, [
    { text: 'Cancel', style: 'cancel' },
    { text: 'Go to Settings', onPress: openSystemSettings },
  ]);
}

function InputButtons() {
  const { uploadNewImage, pickFile, toggleCommandsPicker } = useMessageInputContext();
  const [isMenuOpen, setMenuOpen] = useState(false);
  const later = useLater();
  const start = (picker: () => Promise<void>) => later(() => picker().catch(tellRefusal), PICKER_AFTER_MS);
  const startPhotos = (picker: () => Promise<PickedPhoto[]>) =>
    start(async () => {
      for (const photo of await picker()) uploadNewImage(photo);
    });
  return (
    <>
      <InputButton icon="plus_gray2" label="Attach" onPress={() => setMenuOpen(true)} />
      <InputButton icon="gif" label="Commands" onPress={toggleCommandsPicker} />
      <PickerModal setModalVisible={setMenuOpen} visible={isMenuOpen}>
        <PickerModalItem label="Photo Library" onPress={() => startPhotos(pickPhotos)} />
        <PickerModalItem label="Camera" onPress={() => startPhotos(takePhoto)} />
        <PickerModalItem label="Files" onPress={() => start(pickFile)} />
      </PickerModal>
    </>
  );
}

function SendButton() {
  const { text, fileUploads, imageUploads, sendMessage } = useMessageInputContext();
  const isEmpty = !text.trim() && fileUploads.length === 0 && imageUploads.length === 0;
  return <InputButton disabled={isEmpty} icon={isEmpty ? 'send_empty' : 'send'} label="Send" onPress={sendMessage} />;
}

export function ViewInput() {
  const bottom = useBottomInset();
  const [hasFocus, setFocus] = useState(false);
  return (
    <View style={{ marginBottom: hasFocus ? 7 : Math.max(0, bottom - 13) }}>
      <MessageInput
        InputButtons={InputButtons}
        SendButton={SendButton}
        textInputProps={{
          placeholder: 'Write a message',
          onFocus: () => setFocus(true),
          onBlur: () => setFocus(false),
        }}
      />
    </View>
  );
}
