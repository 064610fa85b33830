import { reportContent } from '@/foundation/common/report-content';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { useLater } from '@/ui/page/use-later';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

interface CommentMenuProps {
  visible: boolean;
  onClose: () => void;
  isAuthor: boolean;
  isAdmin: boolean;
  deleteComment: () => unknown;
}

const SHEET_CLOSES_MS = 1000;

const REPORT = { headerText: 'Report comment?', text: 'Are you sure you want to report this comment?' };
const DELETE = {
  headerText: 'Delete comment?',
  text: 'Are you sure you want to delete your comment?',
  buttonText: 'Delete',
};

export function CommentMenu({ visible, onClose, isAuthor, isAdmin, deleteComment }: CommentMenuProps) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  const later = useLater();
  const askToReport = () => later(() => reportContent(dispatch, REPORT), SHEET_CLOSES_MS);
  const askToDelete = () => later(() => confirm({ ...DELETE, act: deleteComment }), SHEET_CLOSES_MS);
  return (
    <PickerModal accessibilityLabel="Comment options" setModalVisible={onClose} visible={visible}>
      {isAuthor ? null : <PickerModalItem label="Report" onPress={askToReport} />}
      {isAuthor || isAdmin ? <PickerModalItem label="Delete" onPress={askToDelete} /> : null}
    </PickerModal>
  );
}
