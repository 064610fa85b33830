import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { dollarText } from '@/foundation/money';
import { Container } from '@/ui/layout/grid';
import { PageLoader } from '@/ui/loading/PageLoader';
import { Notice } from '@/ui/page/Notice';
import { usePageData } from '@/ui/page/use-page-data';
import { RowFrame } from '@/ui/rows/RowFrame';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextHead } from '@/ui/text/texts';
import { timeText } from '../../components/time-text';
import type { PayoutInfo } from '../../records';
import { PaymentService } from '../../service';
import { Caption, Heading } from '../../shared/parts';

const PayoutItem = ({ arrivalDate, amount }: PayoutInfo) => (
  <RowFrame>
    <TextBody>{timeText(arrivalDate, 'D MMM YYYY')}</TextBody>
    <TextBody weight={1}>${dollarText(amount)}</TextBody>
  </RowFrame>
);

/** What waits for the next payout, and what was paid out before. */
export default function BalanceScreen() {
  const balance = usePageData('balance', PaymentService.getBalance, { reloadOn: ['focus', 'network'] });
  const payouts = usePageData('payouts', PaymentService.getPayouts, { reloadOn: ['focus', 'network'] });
  const available = balance.value?.available?.[0];
  const recent = Array.isArray(payouts.value) ? payouts.value : [];
  const withoutRows = payouts.phase === 'loading' ? <PageLoader /> : <Notice text="No recent payouts." />;

  return (
    <Container contentContainerStyle={styles.page}>
      <View style={styles.card}>
        <TextBody color="gray4">Available Balance</TextBody>
        <TextHead>$ {available ? dollarText(available.amount) : '-'}</TextHead>
      </View>
      <Caption text="Money received will take 7 to 10 business days to become available. The processed amount will be paid out to you on the assigned day of a week." />
      <SettingsSeperator />
      <Heading text="Recent Payouts" />
      {recent.map((payout, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: payouts have no id, and two may arrive on one day
        <PayoutItem {...payout} key={place} />
      ))}
      {recent.length === 0 ? withoutRows : null}
    </Container>
  );
}

const styles = StyleSheet.create({
  page: { paddingVertical: SectionMargin },
  card: {
    alignItems: 'center',
    gap: 12,
    marginHorizontal: SectionMargin,
    padding: 24,
    borderRadius: 8,
    backgroundColor: ColorSet.gray9,
  },
});
