import { withProfile } from '@server/core/guards';
import { badInput, forbidden, notFound } from '@server/core/refusal';
import { post, type Route } from '@server/core/route';
import { answersTo } from '@server/world/events';
import { charge } from '@server/world/payments';
import * as z from 'zod';
import { EOrderStatus, ERSVPStatus } from '@/foundation/enums';
import { checkOpen } from './answering';
import { billFor, orderWithoutCard } from './payment';

/** The app also sends a fee, which is ignored: the server works it out. */
const eventCharge = z.object({
  eventId: z.int(),
  userId: z.int(),
  rsvpId: z.int(),
  source: z.string(),
  amount: z.int(),
  currency: z.literal('usd'),
});

/** Paying later for a place that one has, as after a time on the waitlist. */
export const chargeRoutes: Route[] = [
  post('5.2', '/charges', { who: withProfile, body: eventCharge }, ({ world, user, body }) => {
    if (body.userId !== user.id) throw forbidden();
    const event = world.events.find(({ id }) => id === body.eventId);
    if (!event) throw notFound();
    checkOpen(world, event, user);
    const answer = answersTo(world, event.id).find(({ id, userId }) => id === body.rsvpId && userId === user.id);
    if (!answer) throw notFound();
    const bill = answer.rsvpStatus === ERSVPStatus.Going && billFor(world, event, answer, answer);
    if (!bill) throw badInput('There is nothing to pay.', 'NothingOwed');
    // Nobody is charged another amount than the one agreed to.
    if (body.amount !== bill.amount) throw badInput('The event costs another amount.', 'WrongAmount');
    const order = charge(world, { ...bill, sourceId: body.source });
    if (order.status === EOrderStatus.Succeeded) Object.assign(answer, orderWithoutCard(world, event, answer, answer));
    return order;
  }),
];
