import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';

/** Shows an error dialog for the booking screens. `doing` names the operation, such as "deleting the booking". */
export function useTellFailure() {
  const dispatch = useAppDispatch();
  const tell = (doing: string) =>
    dispatch(openGlobalConfirmModal({ text: `There was an error while ${doing}, please try again later.` }));
  /** A `catch` handler for loads: it rethrows, so that the page or list shows its failed state too. */
  const tellAndThrow = (doing: string) => (error: unknown) => {
    tell(doing);
    throw error;
  };
  return { tell, tellAndThrow };
}
