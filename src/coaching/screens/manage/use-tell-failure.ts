import { openGlobalConfirmModal } from '@/foundation/common/actions';
import { useAppDispatch } from '@/foundation/store/hooks';

/** Tells what could not be done with the bookings: `doing` is such as "deleting the booking". */
export function useTellFailure() {
  const dispatch = useAppDispatch();
  const tell = (doing: string) =>
    dispatch(openGlobalConfirmModal({ text: `There was an error while ${doing}, please try again later.` }));
  /** For the `catch` of a read, whose page or list has to hear of the failure too. */
  const tellAndThrow = (doing: string) => (error: unknown) => {
    tell(doing);
    throw error;
  };
  return { tell, tellAndThrow };
}
