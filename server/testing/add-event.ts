import { hasStarted, type StoredEvent } from '@server/world/events';
import { KICKERS } from '@server/world/groups';
import type { World } from '@server/world/world';
import { EventPaymentType } from '@/foundation/enums';

/** Adds an event with the id 999. But for the changes it is public, to come, for ten dollars by card, and without an answer. */
export function addEvent(world: World, changes: Partial<StoredEvent> = {}): StoredEvent {
  const model = world.events.find((event) => event.groupId === KICKERS && event.product && !hasStarted(event));
  if (!model) throw new Error('No paid event is to come.');
  const product = { price: 1000, fee: 109, cash: 0, isPlusFee: false };
  const event = { ...structuredClone(model), id: 999, paymentType: EventPaymentType.CardOnly, product, ...changes };
  world.events.push(event);
  return event;
}
