import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { FailedNotice } from '@/ui/page/Notice';
import { getCardsAction, getOrCreateCustomerIdAction } from '../actions';
import { hasCardsReadFailed } from '../selectors';

/** Stands with the saved cards when they could not be read, which would otherwise look like having none. */
export function CardsFailedNotice() {
  const dispatch = useAppDispatch();
  const hasFailed = useAppSelector(hasCardsReadFailed);
  const retry = () => {
    dispatch(getCardsAction());
    // The customer names the default card. It is read together with the cards, and has likely failed with them.
    dispatch(getOrCreateCustomerIdAction());
  };
  return hasFailed ? <FailedNotice isRow retry={retry} text="Your cards could not be loaded." /> : null;
}
