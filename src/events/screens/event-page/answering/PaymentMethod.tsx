import { Pressable, StyleSheet } from 'react-native';
import { EventPaymentType } from '@/foundation/enums';
import { getBrandLogo } from '@/payments/shared/card-brands';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { RightArrow } from '@/ui/icons/named-icons';
import { TextBody } from '@/ui/text/texts';
import type { Payment } from './answer-request';

interface PaymentMethodProps {
  paymentType: EventPaymentType;
  payment: Payment;
  /** Free of the group's fees, and without guests to pay for. */
  isExempt: boolean;
  /** The place is paid for already: the user had paid, and then declined. */
  isPaid: boolean;
  /** An admin of the group. */
  isCreator: boolean;
  pending: boolean;
  onPressPayment: () => void;
}

function whyNothingIsPaid({ paymentType, isExempt, isPaid, isCreator }: PaymentMethodProps): string | undefined {
  if (isExempt) return 'You are exempt';
  if (paymentType === EventPaymentType.None) return '-';
  if (isCreator) return 'You are an admin';
  if (isPaid) return 'You have paid already';
  return paymentType === EventPaymentType.Free ? '-' : undefined;
}

function labelOf({ paymentType, payment }: PaymentMethodProps): { text: string; icon?: IconName } {
  if (payment.type === 'card') {
    const mask = paymentType === EventPaymentType.CardOnly ? '** ' : '****';
    return { text: `${mask}${payment.card.last4}`, icon: getBrandLogo(payment.card.brand) };
  }
  if (payment.type === undefined) return { text: payment.hasChoice ? 'Choose payment' : 'Add card' };
  return { text: 'Cash', icon: 'cash' };
}

/** The value of the sheet's payment row; where there is something to pay, it opens the choice. */
export function PaymentMethod(props: PaymentMethodProps) {
  const note = whyNothingIsPaid(props);
  if (note) return <TextBody color="gray4">{note}</TextBody>;

  const { text, icon } = labelOf(props);
  return (
    <Pressable
      accessibilityLabel={`Payment method: ${text}`}
      accessibilityRole="button"
      disabled={props.pending}
      onPress={props.onPressPayment}
      style={styles.row}
    >
      {icon ? <Icon height={icon === 'cash' ? 18 : 25} name={icon} width={icon === 'cash' ? 18 : 40} /> : null}
      <TextBody color={icon ? 'gray2' : 'primary8'}>{text}</TextBody>
      <RightArrow />
    </Pressable>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 40 } });
