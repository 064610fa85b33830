import { useState } from 'react';
import { reportContent } from '@/foundation/common/report-content';
import { useAsk } from '@/foundation/flows/ask';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { profileOf } from '@/user/selectors';
import { confirmDeleteBoardPostCommentAction, likePostCommentAction } from '../../actions';
import type { PlacedComment } from './BoardPostComment';

/**
 * Like, delete and flag actions for a post's comments. The screen renders `menu` and passes the handlers to its rows.
 */
export function useCommentActions(boardId: number, postId: number, onDeleting?: (placed: PlacedComment) => void) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const confirm = useConfirm();
  const userId = useAppSelector((state) => profileOf(state)?.id);
  // Kept after the menu closes, so that the menu item does not change during the closing animation.
  const [selected, setSelected] = useState<PlacedComment>();
  const [showCommentMenu, setShowCommentMenu] = useState(false);

  const onDeleteComment = (placed: PlacedComment) =>
    confirm({
      headerText: 'Delete this comment?',
      text: 'Are you sure you want to delete this comment?',
      buttonText: 'Delete',
      act: () => {
        onDeleting?.(placed);
        return ask(confirmDeleteBoardPostCommentAction(boardId, postId, placed.comment.id, placed.thread?.id));
      },
    });

  return {
    onLikeClick: ({ comment, thread }: PlacedComment) =>
      dispatch(likePostCommentAction(boardId, postId, comment.id, !comment.isLiked, thread?.id)),
    onMenuClick: (placed: PlacedComment) => {
      setSelected(placed);
      setShowCommentMenu(true);
    },
    menu: (
      <PickerModal accessibilityLabel="Comment options" setModalVisible={setShowCommentMenu} visible={showCommentMenu}>
        {selected && selected.comment.user.id === userId ? (
          <PickerModalItem label="Delete Comment" onPress={() => onDeleteComment(selected)} />
        ) : (
          <PickerModalItem label="Flag this content" onPress={() => reportContent(dispatch)} />
        )}
      </PickerModal>
    ),
  };
}
