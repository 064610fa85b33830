import type { World } from '@server/world/world';

/** Keeps the ids of each copy apart from those of all others, and from those that calls give out. */
const ID_STEP = 1_000_000;

/** Repeats the community's events, each with its answers, comments and payments, until there are so many. */
export function crowd(world: World, eventCount: number): void {
  const { events, rsvps, eventComments, payments } = structuredClone(world);
  for (let shift = ID_STEP; world.events.length < eventCount; shift += ID_STEP)
    for (const event of events.slice(0, eventCount - world.events.length)) {
      const eventId = event.id + shift;
      const copies = <Item extends { id: number; eventId: number }>(items: Item[]) =>
        items.filter((item) => item.eventId === event.id).map((item) => ({ ...item, id: item.id + shift, eventId }));
      world.events.push({ ...event, id: eventId });
      for (const answer of copies(rsvps))
        world.rsvps.push({ ...answer, paidBy: answer.paidBy?.map((id) => id + shift) });
      world.eventComments.push(...copies(eventComments));
      for (const payment of payments.filter(({ sale }) => sale.productId === event.id))
        world.payments.push({ ...payment, id: payment.id + shift, sale: { ...payment.sale, productId: eventId } });
    }
}
