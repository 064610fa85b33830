import { newestFirst } from '@server/core/lists';
import { EPaymentStatus } from '@/foundation/enums';
import { saleOfPackage } from './coaching';
import { paymentsFor, type Sale, type StoredPayment, saleOfEvent } from './payments';
import type { World } from './world';

/** Something that a user sells, with what people have paid for it. */
export interface Product {
  sale: Sale;
  onCreated: string;
  /** The newest first. */
  payments: StoredPayment[];
}

type Offer = Omit<Product, 'payments'>;

function offersOf(world: World): Offer[] {
  const events = world.events
    .filter(({ product }) => product?.price)
    .map((event) => ({ sale: saleOfEvent(world, event), onCreated: event.onCreated }));
  const packages = world.packages.map((offer) => ({
    sale: saleOfPackage(world, offer),
    onCreated: world.listings.find(({ id }) => id === offer.listingId)?.onCreated ?? '',
  }));
  return [...events, ...packages];
}

/** The newest first. A deleted event or package is still listed if somebody paid for it. */
export function productsOf(world: World, userId: number): Product[] {
  const paid = world.payments
    .filter(({ sale, status }) => sale.sellerId === userId && status !== EPaymentStatus.Unpaid)
    .sort(newestFirst);
  const offers = new Map<number, Offer>();
  for (const offer of [...paid, ...offersOf(world)])
    if (offer.sale.sellerId === userId) offers.set(offer.sale.productId, offer);
  return [...offers.values()]
    .map(({ sale, onCreated }) => ({
      sale,
      onCreated,
      // An event may have had another seller before.
      payments: paymentsFor(world, sale.productType, sale.productId)
        .filter((payment) => payment.sale.sellerId === userId)
        .sort(newestFirst),
    }))
    .sort((one, other) => other.onCreated.localeCompare(one.onCreated));
}
