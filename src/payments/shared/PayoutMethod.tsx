import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { PagePart } from '@/ui/page/PagePart';
import { displayAccountStatus } from '../account-rows';
import { EAccountStatus } from '../account-status';
import { accountStatusOf } from '../selectors';
import { AddLink, Caption } from './parts';
import { useFreshAccount } from './use-fresh-account';
import { ValueRow } from './ValueRow';

const CAPTIONS = {
  [EAccountStatus.Completed]: 'Payout methods are used to collect money.',
  [EAccountStatus.Enabled]:
    'Your account provided enough information to receive payouts. More information should be provided to prevent restriction in the future. ',
  [EAccountStatus.Restricted]: 'Your account needs to provide more information to enable payouts.',
};

/** The user's payout method, or a link to add one. */
export function PayoutMethod() {
  const account = useFreshAccount();
  const status = useAppSelector(accountStatusOf);
  return (
    <>
      <PagePart data={account} what="Your payout method">
        {(known) => {
          const rows = displayAccountStatus(known, status);
          if (rows.length === 0) return <AddLink onPress={() => navigate('AddPayout')} text="Add payout method" />;
          return rows.map(({ id, ...row }) => (
            <ValueRow {...row} key={id} label="Bank/Debit Card" onPress={() => navigate('PayoutAccount')} />
          ));
        }}
      </PagePart>
      <Caption text={status && CAPTIONS[status]} />
    </>
  );
}
