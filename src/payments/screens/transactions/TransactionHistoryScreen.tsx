/*
 * Switches between what the user has paid and what they have received. Both tabs stay mounted and
 * are told whether they are active; the inactive one renders nothing. Pressing a received product
 * opens its own payments.
 */
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { PagedList } from '@/ui/lists/PagedList';
import { profileOf } from '@/user/selectors';
import { PaymentService } from '../../service';
import { ReceivedTransactionItem } from './history-rows';
import { PaidTab } from './PaidTab';
import { useTabList } from './use-tab-list';

/**
 * `as const` keeps the values as the literals 'paid' and 'received', so a chosen item fits the
 * route's parameter.
 */
const TABS = [
  { label: 'Paid', value: 'paid' },
  { label: 'Received', value: 'received' },
] as const;

function ReceivedTab({ isActive }: { isActive: boolean }) {
  const userId = useAppSelector(profileOf)?.id ?? 0;
  const list = useTabList(isActive, PaymentService.getProductsByUserId);
  // Returns only after the hooks have run, which keeps the list's state while the other tab shows.
  if (!isActive) return null;
  return (
    <PagedList
      empty="No payments received yet"
      list={list}
      renderItem={(product) => (
        <ReceivedTransactionItem
          onPress={() => navigate('EventTransactions', { productId: product.id })}
          product={product}
          userId={userId}
        />
      )}
    />
  );
}

/** What the user has paid by card, and what they have sold. Each tab keeps its rows while the other shows. */
export default function TransactionHistoryScreen({ navigation, route }: ScreenProps<'TransactionHistory'>) {
  // The tab lives in the route's parameters rather than in state, so another screen can pick it by
  // passing `chosen`. Without one, the paid tab shows.
  const active = route.params?.chosen ?? 'paid';
  return (
    <>
      <SwitchNav active={active} items={TABS} onChange={(chosen) => navigation.setParams({ chosen })} />
      <PaidTab isActive={active === 'paid'} isAwaited={route.params?.isAwaited} />
      <ReceivedTab isActive={active === 'received'} />
    </>
  );
}
