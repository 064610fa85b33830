import {
  dispatchPendingEnd,
  dispatchPendingStart,
  type ModalStatus,
  openGlobalConfirmModal,
  openGlobalFailModal,
} from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';

interface Question extends Omit<ModalStatus, 'onPress' | 'error'> {
  /** What a yes does. While its promise runs the app is busy; when it fails the user is told. */
  act: () => unknown;
}

/** Asks before something that cannot be undone: `confirm({ headerText: 'Delete post?', buttonText: 'Delete', act })`. */
export function useConfirm() {
  const dispatch = useAppDispatch();
  return ({ act, ...question }: Question) => {
    const onPress = async () => {
      dispatch(dispatchPendingStart());
      try {
        await act();
      } catch {
        dispatch(openGlobalFailModal());
      } finally {
        dispatch(dispatchPendingEnd());
      }
    };
    dispatch(openGlobalConfirmModal({ cancel: true, ...question, onPress }));
  };
}
