import { testServer } from '@server/testing/server';
import { BURBANK_FUTSAL } from '@server/world/groups';
import { afterEach, beforeEach, expect, test } from 'vitest';
import { SignInEmailRequest } from '@/auth/actions';
import { EventService } from '@/events/service';
import { ERSVPStatus } from '@/foundation/enums';
import { clearAuthTokens } from '@/foundation/storage/tokens';
import { allHeard } from '@/foundation/testing/under-way';
import { until } from '@/foundation/testing/until';
import { getGroupHomeAction } from '@/groups/actions';
import { PaymentService } from '@/payments/service';
import { createAppStore } from './store';

let app: ReturnType<typeof createAppStore>;
const state = () => app.store.getState();

beforeEach(async () => {
  await testServer.reset();
  await clearAuthTokens();
  app = createAppStore();
  await until(() => expect(state().ui.common.appReady).toBe(true));
});
afterEach(() => app.stop());

test('somebody signs in, opens a group and pays for a place at an event', async () => {
  app.store.dispatch(SignInEmailRequest({ email: 'player@quorvel.test', password: 'quorvel1' }));
  await until(() => expect(state().group.myGroups?.map(({ id }) => id)).toContain(BURBANK_FUTSAL));
  const userId = state().user.profile?.id ?? 0;

  app.store.dispatch(getGroupHomeAction(userId, BURBANK_FUTSAL));
  await until(() => expect(state().entities.group.events).not.toEqual([]));
  await allHeard();
  const member = state().group.selectedMember;
  // The first one may be running.
  const event = state().entities.group.events.at(-1);
  const card = state().stripe.cards?.[0];
  if (!member || !event || !card) throw new Error('The group, its events and the cards are there by now.');
  expect(event).toMatchObject({ product: { price: 1000 } });

  const world = await testServer.world();
  world.rsvps = world.rsvps.filter((answer) => answer.eventId !== event.id || answer.memberId !== member.id);
  await EventService.createRsvpByMember(member.id, event.id, BURBANK_FUTSAL, ERSVPStatus.Going, 0, card.id);

  expect(await EventService.getRsvp(event.id, userId)).toMatchObject([{ memberId: member.id, status: 'Going' }]);
  const { items } = await PaymentService.getPaymentsByUserId(userId, 1);
  expect(items[0]).toMatchObject({
    order: { product: { name: event.title } },
    card: { last4Digits: card.last4 },
    paymentStatus: 'Paid',
  });
});
