import { openGlobalBoardShare } from '@/foundation/common/actions';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { ShareToBoardModal } from '@/ui/dialogs/ShareToBoardModal';

/** Offers to share a new group or event to the community's board. */
export function GlobalShareModal() {
  const dispatch = useAppDispatch();
  const record = useAppSelector((state) => state.common.shareModal);

  const closeThen = (act?: () => void) => () => {
    dispatch(openGlobalBoardShare(null));
    act?.();
  };

  return (
    <ShareToBoardModal
      onBackdropPress={closeThen(record?.onBackdropPress)}
      onPress={closeThen(record?.onPress)}
      tagPhoto={record?.tagPhoto ?? ''}
      tagText={record?.tagText ?? ''}
      text={record?.text ?? ''}
      visible={record?.visible ?? false}
    />
  );
}
