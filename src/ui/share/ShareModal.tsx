import { useRef } from 'react';
import { openGlobalFailModal, TRIGGER_NOTIFICATION } from '@/foundation/common/actions';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { copyText } from '@/platform/clipboard';
import { shareText } from '@/platform/share';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

export interface ShareModalProps {
  showShareModal: boolean;
  setShowShareModal: (visible: false) => void;
  /** Goes to the system's share sheet. */
  message: string;
  /** What "Copy Link" copies. */
  link: string;
  onPressChat?: () => void;
  onPressBoard?: () => void;
  hideChat?: boolean;
  hideBoard?: boolean;
}

/** The code keeps the notice from counting as an unread notification. */
const COPIED = { message: 'URL copied to clipboard.', notiDelayTime: 2000, notificationCode: '0' };

/** The share sheet may not open while the chooser is still on the screen. */
const SETTLE_MS = 300;

/** Where to share a group, an event or a training: into a chat, onto a board, as a link, or with the phone's own sheet. */
export function ShareModal(props: ShareModalProps) {
  const { showShareModal, setShowShareModal, message, link, onPressChat, onPressBoard, hideChat, hideBoard } = props;
  const dispatch = useAppDispatch();
  const isSharePending = useRef(false);

  const copyLink = async () => {
    try {
      await copyText(link);
      dispatch(action(TRIGGER_NOTIFICATION, { data: COPIED }));
    } catch {
      dispatch(openGlobalFailModal());
    }
  };

  const shareWhenHidden = () => {
    if (!isSharePending.current) return;
    isSharePending.current = false;
    setTimeout(() => shareText(message), SETTLE_MS);
  };

  return (
    <PickerModal
      cancel={false}
      onModalHide={shareWhenHidden}
      setModalVisible={setShowShareModal}
      visible={showShareModal}
    >
      {hideChat ? null : <PickerModalItem label="Share to Chat" onPress={onPressChat} />}
      {hideBoard ? null : <PickerModalItem label="Share to Board" onPress={onPressBoard} />}
      <PickerModalItem label="Copy Link" onPress={copyLink} />
      <PickerModalItem
        label="More"
        onPress={() => {
          isSharePending.current = true;
        }}
      />
    </PickerModal>
  );
}
