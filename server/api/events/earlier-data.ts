import { answersTo } from '@server/world/events';
import { paymentsFor } from '@server/world/payments';
import type { World } from '@server/world/world';
import { EOrderStatus, EPaymentProductType, EPaymentStatus, ERSVPStatus } from '@/foundation/enums';
import { orderWithoutCard } from './payment';

/** In a data file of an earlier release, the answers don't name their payments. The places that were paid for would seem unused. */
export function nameStoredPayments(world: World): void {
  for (const event of world.events)
    for (const answer of answersTo(world, event.id)) {
      if (answer.paidBy || answer.rsvpStatus !== ERSVPStatus.Going || answer.orderStatus !== EOrderStatus.Succeeded)
        continue;
      const { paidBy = [] } = orderWithoutCard(world, event, answer);
      const refunded = paymentsFor(world, EPaymentProductType.Event, event.id).filter(
        ({ userId, status }) => userId === answer.userId && status === EPaymentStatus.Refunded,
      );
      answer.paidBy = paidBy.length > 0 ? paidBy : refunded.map(({ id }) => id);
    }
}
