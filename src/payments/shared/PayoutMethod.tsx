import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { displayAccountStatus } from '../account-rows';
import { EAccountStatus } from '../account-status';
import { accountStatusOf, payoutAccountOf } from '../selectors';
import { AddLink, Caption } from './parts';
import { ValueRow } from './ValueRow';

const CAPTIONS = {
  [EAccountStatus.Completed]: 'Payout methods are used to collect money.',
  [EAccountStatus.Enabled]:
    'Your account provided enough information to receive payouts. More information should be provided to prevent restriction in the future. ',
  [EAccountStatus.Restricted]: 'Your account needs to provide more information to enable payouts.',
};

/** The user's payout method, or a link to add one. */
export function PayoutMethod() {
  const status = useAppSelector(accountStatusOf);
  const rows = displayAccountStatus(useAppSelector(payoutAccountOf), status);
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
