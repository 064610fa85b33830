import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { dollarText } from '@/foundation/money';
import { Icon } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { PaymentInfo, ProductInfo } from '../../records';
import { historyTime, payersText, REFUND_LABELS } from './transaction-texts';

/** The dots show that there is a menu; the whole row opens it. */
export function PaidTransactionItem({ payment, onPress }: { payment: PaymentInfo; onPress: () => void }) {
  const { onCreated, amount, order, card, paymentStatus } = payment;
  const mark = REFUND_LABELS[paymentStatus];
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <View style={styles.line}>
        <TextCaption>{historyTime(onCreated)}</TextCaption>
        <Icon height={5} name="iconFilledGray2NavigationMorethreedot" width={19} />
      </View>
      <TextBody numberOfLines={4}>
        Paid $ {dollarText(amount)} for <TextBody weight={1}>{order?.product?.name}</TextBody> using card{' '}
        <TextBody weight={1}>
          {card?.brand} {card?.last4Digits}
        </TextBody>
      </TextBody>
      {mark ? <TextCaption color="primary7">{mark}</TextCaption> : null}
    </Pressable>
  );
}

export function ReceivedTransactionItem({ product, onPress }: { product: ProductInfo; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <TextCaption>{historyTime(product.onCreated)}</TextCaption>
      <View style={styles.line}>
        <TextBody numberOfLines={2} style={styles.name} weight={1}>
          {product.name}
        </TextBody>
        <Icon height={10} name="rightArrow" width={6} />
      </View>
      <TextCaption>{payersText(product.chargeCount)}</TextCaption>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: 8,
    marginHorizontal: SectionMargin,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  line: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', gap: 12 },
  name: { flex: 1 },
});
