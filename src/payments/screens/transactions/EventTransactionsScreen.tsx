import { useEffect } from 'react';
import { EventService } from '@/events/service';
import { statusOf } from '@/foundation/http/failure';
import type { Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import { PaymentService } from '../../service';
import { ProductTransactions } from './ProductTransactions';

type Tab = 'paid' | 'received';

/**
 * The product whose payments are shown, or the tab of the transaction history that shows them instead. Notices and links
 * carry only the event's id, and the notice of a refund leads here too: its reader has paid for the event, not sold it.
 */
async function findProduct({
  userId,
  productId,
  eventId,
}: NonNullable<Routes['EventTransactions']> & { userId: number }): Promise<number | Tab> {
  if (productId || !eventId) return productId ?? 'received';
  try {
    const { ownerId, product } = await EventService.getEventById(eventId);
    return ownerId === userId ? (product?.id ?? 'received') : 'paid';
  } catch (error) {
    if (statusOf(error) !== 404) throw error;
    // A deleted event doesn't tell who sold it.
    return (await PaymentService.getProductsByUserId(userId)).items.length > 0 ? 'received' : 'paid';
  }
}

/** One product's payments. Where there are none to show, the transaction history takes the screen's place. */
export default function EventTransactionsScreen({ navigation, route }: ScreenProps<'EventTransactions'>) {
  const userId = useAppSelector(profileOf)?.id;
  const product = usePageData(userId ? { userId, ...route.params } : undefined, findProduct);
  const tab = typeof product.value === 'string' ? product.value : undefined;

  useEffect(() => {
    if (tab) navigation.replace('TransactionHistory', { chosen: tab });
  }, [tab, navigation]);

  return (
    <Page data={product}>
      {(found) =>
        userId && typeof found === 'number' ? <ProductTransactions productId={found} userId={userId} /> : null
      }
    </Page>
  );
}
