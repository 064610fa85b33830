/*
 * Holds the rows of the two history tabs: a payment the user made, and a product they sold. Both
 * are pressable as a whole and take their wording from the shared text helpers. Each looks up the
 * time of an event separately, so that line can arrive after the rest of the row.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EPaymentProductType, EPaymentStatus } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { dollarText } from '@/foundation/money';
import { Icon } from '@/ui/icons/Icon';
import { TextBody, TextCaption } from '@/ui/text/texts';
import { useEventTime } from '../../components/use-event-time';
import type { PaymentInfo, ProductInfo } from '../../records';
import { historyTime, payersText, REFUND_LABELS, trainingOf } from './transaction-texts';

/** The dots show that there is a menu; the whole row opens it. */
export function PaidTransactionItem({ payment, onPress }: { payment: PaymentInfo; onPress: () => void }) {
  const { onCreated, amount, order, child, card, paymentStatus } = payment;
  // Undefined for a status without a label, such as Paid, and the line is then left out.
  const mark = REFUND_LABELS[paymentStatus];
  // An order or product may be missing. The empty object then makes all four values undefined, so
  // neither a training nor an event's time is looked for.
  const { id, type, name, title } = order?.product ?? {};
  const training = trainingOf({ name, title });
  // Only an event's id is passed on. Afterwards '' means there is no time to show and drops the
  // line, while undefined holds the line open with a non-breaking space.
  const eventTime = useEventTime(type === EPaymentProductType.Event ? id : undefined);
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <View style={styles.line}>
        <TextCaption>{historyTime(onCreated)}</TextCaption>
        <Icon height={5} name="iconFilledGray2NavigationMorethreedot" width={19} />
      </View>
      <TextBody numberOfLines={4}>
        Paid $ {dollarText(amount)} for <TextBody weight={1}>{name}</TextBody> using card{' '}
        <TextBody weight={1}>
          {card?.brand} {card?.last4Digits}
        </TextBody>
      </TextBody>
      {training ? <TextCaption>{training}</TextCaption> : null}
      {child ? <TextCaption>For {child}</TextCaption> : null}
      {/* Its line is there from the start, or the next payment's menu would move under the finger. */}
      {eventTime === '' ? null : <TextCaption>{eventTime ?? '\u00a0'}</TextCaption>}
      {mark ? <TextCaption color="primary7">{mark}</TextCaption> : null}
    </Pressable>
  );
}

/**
 * `userId` is the seller whose list this is. It serves only to check who owns the event found
 * under the product's id.
 */
interface ReceivedTransactionItemProps {
  product: ProductInfo;
  userId: number;
  onPress: () => void;
}

export function ReceivedTransactionItem({ product, userId, onPress }: ReceivedTransactionItemProps) {
  // Set only where the title differs from the name: a product named "5 sessions" with the title
  // "Goalkeeping" shows "Goalkeeping", while equal texts show nothing extra.
  const training = trainingOf(product);
  // Rules out courses rather than asking for events, so a product without a type is still looked
  // up. The owner check below then decides whether the event found belongs to this seller.
  const eventId = product.type === EPaymentProductType.Course ? undefined : product.id;
  // Where the list doesn't tell events from trainings, a training's id may be that of somebody else's event.
  const eventTime = useEventTime(eventId, ({ ownerId }) => ownerId === userId);
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <TextCaption>{historyTime(product.onCreated)}</TextCaption>
      <View style={styles.line}>
        <TextBody numberOfLines={2} style={styles.name} weight={1}>
          {product.name}
        </TextBody>
        <Icon height={10} name="rightArrow" width={6} />
      </View>
      {training ? <TextCaption>{training}</TextCaption> : null}
      {eventTime ? <TextCaption>{eventTime}</TextCaption> : null}
      <TextCaption>{payersText(product)}</TextCaption>
      {product.isRefundRequested ? (
        <TextCaption color="primary7">{REFUND_LABELS[EPaymentStatus.RefundRequested]}</TextCaption>
      ) : null}
    </Pressable>
  );
}

/**
 * `name` takes all the free width, which keeps the arrow at the right edge however short the name
 * is.
 */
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
