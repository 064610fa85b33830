/*
 * Shows a picker with a single choice for a post: delete it or flag it. The caller holds the open
 * state and carries out the deletion, whereas flagging is handed to `reportContent` with this
 * component's `dispatch`.
 */
import { reportContent } from '@/foundation/common/report-content';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

export interface PostMenuProps {
  showPostMenu: boolean;
  /**
   * Accepts `false` alone, so the menu can close itself but not open itself.
   */
  setShowPostMenu: (show: false) => void;
  /** Whether the post is the user's own. */
  showDeleteButton: boolean;
  onDeletePost: () => void;
}

export function PostMenu({ showPostMenu, setShowPostMenu, showDeleteButton, onDeletePost }: PostMenuProps) {
  const dispatch = useAppDispatch();
  return (
    <PickerModal accessibilityLabel="Post options" setModalVisible={setShowPostMenu} visible={showPostMenu}>
      {showDeleteButton ? (
        <PickerModalItem label="Delete Post" onPress={onDeletePost} />
      ) : (
        <PickerModalItem label="Flag this content" onPress={() => reportContent(dispatch)} />
      )}
    </PickerModal>
  );
}
