/*
 * Draws one payer's row for the seller: photo, name, the child paid for, a caption and a refund
 * control. It holds no state; pressing Refund only calls `onRefund`, and the row changes when a
 * payment with a new status is passed in.
 */
import { StyleSheet, View } from 'react-native';
import { type EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { getPhoto } from '@/foundation/photos/photo';
import { GrayButton } from '@/ui/buttons/GrayButton';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RowFrame } from '@/ui/rows/RowFrame';
import { TextBody, TextCaption } from '@/ui/text/texts';
import type { ProductPaymentInfo } from '../../records';
import { paymentCaption, REFUND_LABELS } from './transaction-texts';

/**
 * `type` is that of the product, not of the payment. It decides the caption: amount and quantity
 * for an event, the time of payment for anything else.
 */
interface TransactionItemProps {
  payment: ProductPaymentInfo;
  type: EPaymentProductType;
  onRefund: () => void;
}

/**
 * Width and height of the photo; half of it, 20, is the corner radius that makes the square a
 * circle.
 */
const PHOTO = 40;

export function TransactionItem({ payment, type, onRefund }: TransactionItemProps) {
  // The status sets the control: Refunded gives a disabled button, and any other status leaves
  // Refund available. A request adds its label but isn't needed for a refund.
  const { user, child, status } = payment;
  const name = `${user.firstName} ${user.lastName}`;
  return (
    <RowFrame style={styles.row}>
      <ImageWrapper
        borderRadius={PHOTO / 2}
        height={PHOTO}
        photoUrl={getPhoto(user.photo)}
        type="avatar"
        width={PHOTO}
      />
      <View style={styles.texts}>
        <TextBody numberOfLines={1}>{name}</TextBody>
        {child ? <TextCaption>For {child}</TextCaption> : null}
        <TextCaption>{paymentCaption(payment, type)}</TextCaption>
        {status === EPaymentStatus.RefundRequested ? (
          <TextCaption color="primary7">{REFUND_LABELS[status]}</TextCaption>
        ) : null}
      </View>
      {status === EPaymentStatus.Refunded ? (
        <GrayButton disabled size="medium" style={styles.button} text="Refunded" />
      ) : (
        <OutlineButton
          accessibilityLabel={child ? `Refund ${name} for ${child}` : `Refund ${name}`}
          onPress={onRefund}
          size="medium"
          style={styles.button}
          text="Refund"
        />
      )}
    </RowFrame>
  );
}

const styles = StyleSheet.create({
  row: { gap: 12, paddingVertical: 12 },
  texts: { flex: 1, gap: 4 },
  button: { minWidth: 80 },
});
