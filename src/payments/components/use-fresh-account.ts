import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { analyticsScreen } from '@/foundation/reporting/analytics';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { getStripeAccount } from '../actions';
import { accountStatusOf, payoutAccountOf } from '../selectors';

/** The payout account, read again whenever the screen of that name comes into view: it changes on the processor's pages. */
export function useFreshAccount(screenName: string) {
  const dispatch = useAppDispatch();
  useFocusEffect(
    useCallback(() => {
      analyticsScreen(screenName);
      dispatch(getStripeAccount());
    }, [dispatch, screenName]),
  );
  return { account: useAppSelector(payoutAccountOf), status: useAppSelector(accountStatusOf) };
}
