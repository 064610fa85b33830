import { useEffect } from 'react';
import { EventService } from '@/events/service';
import { statusOf } from '@/foundation/http/failure';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { Page } from '@/ui/page/Page';
import { usePageData } from '@/ui/page/use-page-data';
import { profileOf } from '@/user/selectors';
import type { EventTransactionsParams } from '../../routes';
import { ProductTransactions } from './ProductTransactions';

/** Notifications and links carry only the event's id. Null if the event has no product or was deleted. */
async function findProduct({ productId, eventId }: EventTransactionsParams): Promise<number | null> {
  if (productId || !eventId) return productId ?? null;
  try {
    return (await EventService.getEventById(eventId)).product?.id ?? null;
  } catch (error) {
    if (statusOf(error) === 404) return null;
    throw error;
  }
}

/** One product's payments. If the product is unknown, the screen is replaced by the list of all products. */
export default function EventTransactionsScreen({ navigation, route }: ScreenProps<'EventTransactions'>) {
  const userId = useAppSelector(profileOf)?.id;
  const product = usePageData(route.params ?? {}, findProduct);
  const isUnknown = product.value === null;

  useEffect(() => {
    if (isUnknown) navigation.replace('TransactionHistory', { chosen: 'received' });
  }, [isUnknown, navigation]);

  return (
    <Page data={product}>
      {(productId) => (userId && productId ? <ProductTransactions productId={productId} userId={userId} /> : null)}
    </Page>
  );
}
