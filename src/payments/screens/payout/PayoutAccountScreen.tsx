import { useFocusEffect } from '@react-navigation/native';
import { View } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { navigate } from '@/foundation/navigation/service';
import { analyticsScreen } from '@/foundation/reporting/analytics';
import { action } from '@/foundation/store/actions';
import { useAppSelector } from '@/foundation/store/hooks';
import { useConfirm } from '@/ui/form/use-confirm';
import { Container } from '@/ui/layout/grid';
import { PagePart } from '@/ui/page/PagePart';
import { usePageData } from '@/ui/page/use-page-data';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { accountSummary, displayAccountStatus } from '../../account-rows';
import { EAccountStatus } from '../../account-status';
import { STRIPE_DEAUTHORIZE_REQUEST } from '../../actions';
import { orNone } from '../../find-account';
import type { BalanceInfo } from '../../records';
import { accountStatusOf } from '../../selectors';
import { PaymentService } from '../../service';
import { AddLink, Caption, Heading } from '../../shared/parts';
import { useFreshAccount } from '../../shared/use-fresh-account';
import { ValueRow } from '../../shared/ValueRow';

const STATUS_CAPTIONS = {
  [EAccountStatus.Completed]: 'You are ready to create paid events and collect fee!',
  [EAccountStatus.Enabled]:
    'Your account provided enough information to receive payouts. More information should be provided to prevent restriction in the future.',
  [EAccountStatus.Restricted]: 'Your account needs to provide information to enable payouts.',
};

const reportVisit = () => void analyticsScreen('Payout Account');

const readBalance = async (): Promise<BalanceInfo> => (await orNone(PaymentService.getBalance())) ?? { available: [] };

export default function PayoutAccountScreen() {
  const ask = useAsk();
  const confirm = useConfirm();
  const account = useFreshAccount();
  const status = useAppSelector(accountStatusOf);
  const balance = usePageData('balance', readBalance);
  const { methods, amount, schedule, currency } = accountSummary(account.value ?? null, status, balance.value);
  useFocusEffect(reportVisit);

  const askToDelete = () =>
    confirm({
      headerText: 'Delete payout method',
      text: 'Without a payout method, you will not be able to create events.',
      buttonText: 'Delete',
      withSpinner: false,
      act: async () => {
        await ask(action(STRIPE_DEAUTHORIZE_REQUEST));
        balance.change(() => ({ available: [] }));
      },
    });

  return (
    <Container contentContainerStyle={{ paddingBottom: 32 }}>
      <Heading text="Account Information" />
      <PagePart data={account} what="Your payout method">
        {(known) => (
          <>
            {methods.map(({ id, value }) => (
              <ValueRow key={id} label="Bank/Debit Card" value={value} />
            ))}
            {displayAccountStatus(known, status).length > 0 ? null : (
              <AddLink onPress={() => navigate('AddPayout')} text="Add payout method" />
            )}
          </>
        )}
      </PagePart>
      <PagePart data={balance} what="Your balance">
        {() => (
          <ValueRow label="Available Amount" onPress={amount ? () => navigate('Balance') : undefined} value={amount} />
        )}
      </PagePart>
      {account.value === undefined ? null : (
        <ValueRow
          label="Payout Schedule"
          onPress={schedule ? () => navigate('PayoutSchedule') : undefined}
          value={schedule}
        />
      )}
      <Caption text="Money will be paid out no earlier than 7 days after they have been received. You can choose how often you want to receive your payouts." />
      <SettingsSeperator />

      <View style={{ height: 12 }} />
      <ValueRow label="Country" value="United States" />
      <ValueRow label="Currency" value={currency} />
      <ValueRow
        color={status === EAccountStatus.Completed ? 'secondary9' : 'error'}
        label="Payout status"
        value={status ?? ''}
      />
      <Caption text={status && STATUS_CAPTIONS[status]} />
      <SettingsSeperator />

      <SettingsIconLinkItem onPress={() => navigate('StripeDashboard')} value="Go to Stripe Dashboard" />
      <SettingsIconLinkItem
        hideArrow
        onPress={askToDelete}
        rightIcon={{ url: 'trash', width: 20, height: 20 }}
        value="Delete payout method"
      />
    </Container>
  );
}
