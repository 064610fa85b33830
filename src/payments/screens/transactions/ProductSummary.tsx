/*
 * Draws two cards above a product's payments: one says what was sold, the other how its total
 * comes about. The money rows come ready-made from `moneyRows`, while the total is formatted here,
 * below a divider.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EPaymentProductType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { Divider } from '@/ui/layout/grid';
import { TextBody, TextHead } from '@/ui/text/texts';
import { useEventTime } from '../../components/use-event-time';
import { dollars } from '../../dollars';
import type { ProductDetailsInfo } from '../../records';
import { moneyRows } from './transaction-texts';

/**
 * One label with its value, used by both cards. The value takes the rest of the line and aligns
 * right, and is cut after two lines.
 */
const TransactionEventInfoCardItem = ({ label, value }: { label: string; value: string }) => (
  <View style={styles.line}>
    <TextBody color="gray4" size={1}>
      {label}
    </TextBody>
    <TextBody numberOfLines={2} size={1} style={styles.value} textAlign="right">
      {value}
    </TextBody>
  </View>
);

/** What was sold, and what it has brought in. */
export function ProductSummary({ product, productId }: { product: ProductDetailsInfo; productId: number }) {
  // The hook has to run on every render, so a product that is no event passes undefined instead of
  // skipping the call. Of the results, '' removes the Date line, while undefined keeps it with an
  // empty value, so that the card doesn't grow once the time arrives.
  const eventTime = useEventTime(product.type === EPaymentProductType.Event ? productId : undefined);
  return (
    <View style={styles.cards}>
      <View style={styles.card}>
        <TextHead accessibilityRole="header" size={3} textAlign="left">
          {product.name}
        </TextHead>
        <TransactionEventInfoCardItem label="Title" value={product.title || product.name} />
        {eventTime === '' ? null : <TransactionEventInfoCardItem label="Date" value={eventTime ?? ''} />}
        <TransactionEventInfoCardItem label="Group Name" value={product.byCreated} />
      </View>
      <View style={styles.card}>
        {moneyRows(product).map(([label, value]) => (
          <TransactionEventInfoCardItem key={label} label={label} value={value} />
        ))}
        <Divider color={ColorSet.gray6} />
        <View style={styles.line}>
          <TextBody weight={1}>{'Total (USD) '}</TextBody>
          <TextHead size={1}>{dollars(product.total)}</TextHead>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 12, marginHorizontal: SectionMargin, marginTop: 16 },
  card: { gap: 12, padding: 16, borderRadius: 8, backgroundColor: ColorSet.gray9 },
  // A value that has no room beside its label goes below it.
  line: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    alignItems: 'center',
    columnGap: 12,
  },
  value: { flexGrow: 1, flexShrink: 1 },
});
