import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { isEmptyAnswer } from '@/foundation/http/failure';
import { birthdayOf } from '@/foundation/time/date-of-birth';
import { Container } from '@/ui/layout/grid';
import { Notice } from '@/ui/page/Notice';
import { PagePart } from '@/ui/page/PagePart';
import { usePageData } from '@/ui/page/use-page-data';
import { RowFrame } from '@/ui/rows/RowFrame';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextHead } from '@/ui/text/texts';
import { dollars } from '../../dollars';
import type { PayoutInfo } from '../../records';
import { PaymentService } from '../../service';
import { Caption, Heading } from '../../shared/parts';

const PayoutItem = ({ arrivalDate, amount }: PayoutInfo) => (
  <RowFrame>
    {/* A day like a birthday: the same in every time zone. */}
    <TextBody>{birthdayOf(arrivalDate)?.format('D MMM YYYY')}</TextBody>
    <TextBody weight={1}>{dollars(amount)}</TextBody>
  </RowFrame>
);

/** A response that is empty or not an array means that there are no payouts. */
async function readPayouts(): Promise<PayoutInfo[]> {
  try {
    const payouts = await PaymentService.getPayouts();
    return Array.isArray(payouts) ? payouts : [];
  } catch (error) {
    if (isEmptyAnswer(error)) return [];
    throw error;
  }
}

/** The available balance and the recent payouts. */
export default function BalanceScreen() {
  const balance = usePageData('balance', PaymentService.getBalance);
  const payouts = usePageData('payouts', readPayouts);

  return (
    <Container contentContainerStyle={styles.page}>
      <PagePart data={balance} what="Your balance">
        {({ available }) => (
          <View style={styles.card}>
            <TextBody color="gray4">Available Balance</TextBody>
            <TextHead>{available?.[0] ? dollars(available[0].amount, '$ ') : '$ -'}</TextHead>
          </View>
        )}
      </PagePart>
      <Caption text="Money received will take 7 to 10 business days to become available. The processed amount will be paid out to you on the assigned day of a week." />
      <SettingsSeperator />
      <Heading text="Recent Payouts" />
      <PagePart data={payouts} what="Your payouts">
        {(recent) =>
          recent.length > 0 ? (
            recent.map((payout, place) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: payouts have no id, and two may arrive on one day
              <PayoutItem {...payout} key={place} />
            ))
          ) : (
            <Notice text="No recent payouts." />
          )
        }
      </PagePart>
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
