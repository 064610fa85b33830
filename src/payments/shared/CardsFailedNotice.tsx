import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { FailedNotice } from '@/ui/page/Notice';
import { getCardsAction, getOrCreateCustomerIdAction } from '../actions';
import { hasCardsReadFailed } from '../selectors';

/**
 * An error row with a retry button, shown when the saved cards failed to load. Without it the user would seem to have
 * none.
 */
export function CardsFailedNotice() {
  const dispatch = useAppDispatch();
  const hasFailed = useAppSelector(hasCardsReadFailed);
  const retry = () => {
    dispatch(getCardsAction());
    // The default card is part of the customer, which is loaded with the cards and has probably failed too.
    dispatch(getOrCreateCustomerIdAction());
  };
  return hasFailed ? <FailedNotice isRow retry={retry} text="Your cards could not be loaded." /> : null;
}
