import { openGlobalFailModal } from '@/foundation/common/actions';
import { isGone } from '@/foundation/http/failure';
import { useAppDispatch } from '@/foundation/store/hooks';

/** Shows an error dialog for the booking screens. `doing` names the operation, such as "deleting the booking". */
export function useTellFailure() {
  const dispatch = useAppDispatch();
  const tell = (doing: string, error?: unknown) =>
    dispatch(openGlobalFailModal(error, { text: `There was an error while ${doing}, please try again later.` }));
  /** A `catch` handler for loads: it rethrows, so that the page or list shows its state too, which is enough for what is gone. */
  const tellAndThrow = (doing: string) => (error: unknown) => {
    if (!isGone(error)) tell(doing, error);
    throw error;
  };
  return { tell, tellAndThrow };
}
