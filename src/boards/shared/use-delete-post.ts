import { useAsk } from '@/foundation/flows/ask';
import { useConfirm } from '@/ui/form/use-confirm';
import { type BoardKey, confirmDeleteBoardPostAction } from '../actions';

/**
 * Asks for confirmation, then deletes a post of the list `boardKey`. With `goback`, the post's screen closes
 * afterwards.
 */
export function useDeletePost() {
  const ask = useAsk();
  const confirm = useConfirm();
  return (boardKey: BoardKey, postId: number, goback?: boolean) =>
    confirm({
      headerText: 'Delete this post?',
      text: 'Are you sure you want to delete this post?',
      buttonText: 'Delete',
      act: () => ask(confirmDeleteBoardPostAction(boardKey, postId, goback)),
    });
}
