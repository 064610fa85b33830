import { shareText } from '@/platform/share';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import type { ShareTexts } from './share-links';
import { useCopyLink } from './use-copy-link';

export interface ShareModalProps extends ShareTexts {
  showShareModal: boolean;
  setShowShareModal: (visible: false) => void;
  /** What "Copy Link" copies. */
  link: string;
  onPressChat?: () => void;
  onPressBoard?: () => void;
  hideChat?: boolean;
  hideBoard?: boolean;
}

/** Where to share a group, an event or a training: into a chat, onto a board, as a link, or with the phone's own sheet. */
export function ShareModal(props: ShareModalProps) {
  const { showShareModal, setShowShareModal, message, link, onPressChat, onPressBoard, hideChat, hideBoard } = props;
  const copyLink = useCopyLink();

  return (
    <PickerModal accessibilityLabel="Share" cancel={false} setModalVisible={setShowShareModal} visible={showShareModal}>
      {hideChat ? null : <PickerModalItem label="Share to Chat" onPress={onPressChat} />}
      {hideBoard ? null : <PickerModalItem closesFirst label="Share to Board" onPress={onPressBoard} />}
      <PickerModalItem label="Copy Link" onPress={() => void copyLink(link)} />
      <PickerModalItem closesFirst label="More" onPress={() => void shareText(message)} />
    </PickerModal>
  );
}
