import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { FailedNotice } from '@/ui/page/Notice';
import { displayAccountStatus } from '../account-rows';
import { EAccountStatus } from '../account-status';
import { getStripeAccount } from '../actions';
import { accountStatusOf, isPayoutAccountUnknown, payoutAccountOf } from '../selectors';
import { AddLink, Caption } from './parts';
import { ValueRow } from './ValueRow';

const CAPTIONS = {
  [EAccountStatus.Completed]: 'Payout methods are used to collect money.',
  [EAccountStatus.Enabled]:
    'Your account provided enough information to receive payouts. More information should be provided to prevent restriction in the future. ',
  [EAccountStatus.Restricted]: 'Your account needs to provide more information to enable payouts.',
};

/** An error row with a retry button, shown when the payout account failed to load. */
export function PayoutFailedNotice() {
  const dispatch = useAppDispatch();
  const retry = () => dispatch(getStripeAccount());
  return useAppSelector(isPayoutAccountUnknown) ? (
    <FailedNotice isRow retry={retry} text="Your payout method could not be loaded." />
  ) : null;
}

/** The user's payout method, or a link to add one. */
export function PayoutMethod() {
  const isUnknown = useAppSelector(isPayoutAccountUnknown);
  const status = useAppSelector(accountStatusOf);
  const rows = displayAccountStatus(useAppSelector(payoutAccountOf), status);
  if (isUnknown) return <PayoutFailedNotice />;
  return (
    <>
      {rows.map(({ id, ...row }) => (
        <ValueRow {...row} key={id} label="Bank/Debit Card" onPress={() => navigate('PayoutAccount')} />
      ))}
      {rows.length === 0 ? <AddLink onPress={() => navigate('AddPayout')} text="Add payout method" /> : null}
      <Caption text={status && CAPTIONS[status]} />
    </>
  );
}
