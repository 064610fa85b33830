import { reportContent } from '@/foundation/common/report-content';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

interface CommentMenuProps {
  visible: boolean;
  onClose: () => void;
  isAuthor: boolean;
  isAdmin: boolean;
  deleteComment: () => unknown;
}

const REPORT = { headerText: 'Report comment?', text: 'Are you sure you want to report this comment?' };
const DELETE = {
  headerText: 'Delete comment?',
  text: 'Are you sure you want to delete your comment?',
  buttonText: 'Delete',
};

export function CommentMenu({ visible, onClose, isAuthor, isAdmin, deleteComment }: CommentMenuProps) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  return (
    <PickerModal accessibilityLabel="Comment options" setModalVisible={onClose} visible={visible}>
      {isAuthor ? null : <PickerModalItem label="Report" onPress={() => reportContent(dispatch, REPORT)} />}
      {isAuthor || isAdmin ? (
        <PickerModalItem label="Delete" onPress={() => confirm({ ...DELETE, act: deleteComment })} />
      ) : null}
    </PickerModal>
  );
}
