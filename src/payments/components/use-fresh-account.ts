import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { analyticsScreen } from '@/foundation/reporting/analytics';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { getStripeAccount } from '../actions';
import { accountStatusOf, payoutAccountOf } from '../selectors';

/**
 * Reloads the payout account on every focus, since it can change on the processor's pages. Also logs the screen view.
 */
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
