/*
 * Checks who counts as having paid for an event when answers change, guests are added, people
 * leave and return, or a fee is refunded. Answers are given through the API for one family, whose
 * members can take over each other's paid places. The results are then read from three sides: the
 * organiser's list, the places the family has paid for but not used, and the stored payments. Each
 * test begins with a fresh world and an event without answers.
 */
import { addEvent } from '@server/testing/add-event';
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import type { StoredEvent } from '@server/world/events';
import { EASTSIDE } from '@server/world/groups';
import { membershipOf } from '@server/world/members';
import { refundPayment } from '@server/world/payments';
import { ORGANISER, PARENT } from '@server/world/people';
import type { World } from '@server/world/world';
import { beforeEach, expect, test } from 'vitest';
import { EOrderStatus, ERole, EventPaymentType } from '@/foundation/enums';

const { Succeeded, Refunded } = EOrderStatus;

let world: World;
/** For ten dollars by card or in cash, and without an answer. Dana and her children Theo and Ada are in its group. */
let event: StoredEvent;

beforeEach(async () => {
  await testServer.reset();
  world = await testServer.world();
  event = addEvent(world, {
    groupId: EASTSIDE,
    paymentType: EventPaymentType.CardAndCash,
    product: { price: 1000, fee: 109, cash: 1000, isPlusFee: false },
  });
  // With guests, one answer can stand for up to three places, so it can be paid for in part.
  Object.assign(event.options, { allowGuests: true, guests: 2 });
});

/**
 * Gives 0, which stands for no member, if the family has nobody of that name.
 */
const memberId = (name: string) =>
  world.members.find(({ userId, firstName }) => userId === PARENT && firstName === name)?.id ?? 0;

/** Answers for one of the family, and gives the answer's id. */
async function answer(name: string, { rsvpStatus = 'Going', guests = 0, card = false } = {}): Promise<number> {
  // Without `card` no card is sent, so a new place is either covered by an earlier payment or left
  // open.
  const body = { rsvpStatus, guests, sourceId: card ? `card_${PARENT}_4444` : undefined };
  // An answer that exists must be changed with PUT and a new one made with POST. Asking first lets
  // tests call this repeatedly for the same person.
  const { body: known } = await askAs('parent', `GET 5.5/users/${PARENT}/events/999/rsvps`);
  const id = known.find((one: { memberId: number }) => one.memberId === memberId(name))?.id;
  const path = `5.5/members/${memberId(name)}/events/999/rsvps`;
  const reply = await askAs('parent', id ? `PUT ${path}/${id}` : `POST ${path}`, body);
  expect(reply.status).toBe(200);
  // Only a new answer returns its id in the reply; a changed one keeps the id found above.
  return id ?? reply.body;
}

const atGroup = `5.5/groups/${EASTSIDE}/events/999/rsvps`;
/**
 * The event is the product that was sold, so its id marks its payments.
 */
const payments = () => world.payments.filter(({ sale }) => sale.productId === 999);
/**
 * Places per payment: `[1, 1]` means two payments for one place each, and `[2]` would be one
 * payment for two.
 */
const paidFor = () => payments().map(({ quantity }) => quantity);

/** What the sheet takes off the price of the next answer. */
const unusedPlaces = async () =>
  (await askAs('parent', `GET 5.5/users/${PARENT}/events/999/rsvps`)).body[0].unusedPlaces;

/** As the organiser reads it: who goes, how it was paid, and for how many the fee is open. */
const listed = async () =>
  Object.fromEntries(
    (await askAs('organiser', 'GET 5.5/events/999/rsvps?status=Going')).body.items.map(
      ({ member, orderStatus, unpaidPlaces }: Record<string, { firstName: string }>) => [
        member?.firstName,
        [orderStatus, unpaidPlaces],
      ],
    ),
  );

// Two ways to reach the same state: two places taken, of which one is paid for.
test.each<[string, (id: number) => Promise<unknown>]>([
  ['the organiser adds', (id) => askAs('organiser', `PUT ${atGroup}/${id}`, { rsvpStatus: 'Going', guests: 1 })],
  [
    'she brings in cash when she comes back',
    async () => {
      // Declining sets her paid place free, and coming back takes it up again. The guest is added
      // without a card, so only the guest's fee stays open.
      await answer('Dana', { rsvpStatus: 'NotGoing' });
      await answer('Dana', { guests: 1 });
    },
  ],
])('a guest whom %s leaves the place paid for, which nobody else can use', async (_, addGuest) => {
  // Dana pays for one place by card, and the guest makes it two, hence one unpaid. As her paid
  // place is in use, Theo has to make a payment of his own.
  await addGuest(await answer('Dana', { card: true }));
  expect(await listed()).toEqual({ Dana: [Succeeded, 1] });
  expect(await unusedPlaces()).toBe(0);
  await answer('Theo', { card: true });
  expect(await listed()).toEqual({ Dana: [Succeeded, 1], Theo: [Succeeded, 0] });
  expect(paidFor()).toEqual([1, 1]);
});

test('a place that another of the family has taken over is not free again', async () => {
  // Theo's paid place becomes free when he declines. Dana then needs two places and takes his for
  // one of them, which leaves one open. When Theo returns nothing is left over, so he counts as
  // unpaid.
  await answer('Theo', { card: true });
  await answer('Theo', { rsvpStatus: 'NotGoing' });
  await answer('Dana', { guests: 1 });
  expect(await unusedPlaces()).toBe(0);
  await answer('Theo');
  expect(await listed()).toEqual({ Dana: [Succeeded, 1], Theo: ['None', 1] });
});

test('who has paid stays so when an admin saves the answer again', async () => {
  // Even where a card is required, the organiser's request carries none. It must neither be
  // refused nor undo the payment.
  event.paymentType = EventPaymentType.CardOnly;
  const id = await answer('Dana', { card: true });
  await askAs('organiser', `PUT ${atGroup}/${id}`, { rsvpStatus: 'Going', guests: 0 });
  expect(await listed()).toEqual({ Dana: [Succeeded, 0] });
});

test("an admin's whole family has nothing to pay", async () => {
  // The role is Dana's, but the answer is Theo's, with a guest. Although a card is sent, no
  // payment may be made.
  membershipOf(world, EASTSIDE, memberId('Dana'))?.roles.push(ERole.Admin);
  await answer('Theo', { guests: 1, card: true });
  expect(await listed()).toEqual({ Theo: ['None', 0] });
  expect(paidFor()).toEqual([]);
});

test('of two children, the one whose fee was paid back reads so, and the seller knows which payment is whose', async () => {
  // Two separate payments by the same parent. The refund is picked by the child's name, so a
  // mix-up would show as Theo losing his payment. Ada still goes, with her one place open again.
  await answer('Theo', { card: true });
  await answer('Ada', { card: true });
  const { body } = await askAs('organiser', `GET 5.5/users/${ORGANISER}/products/999/payments`);
  const ofAda = body.items.find(({ child }: { child: string }) => child === 'Ada Whitfield');
  refundPayment(world, ofAda.id);
  expect(await listed()).toEqual({ Theo: [Succeeded, 0], Ada: [Refunded, 1] });
});

// Three ways to leave after paying. Each must keep the payment available for a later answer.
test.each<[string, (id: number) => unknown]>([
  [
    'was free of the fee when an admin removed her',
    async (id) => {
      const roles = membershipOf(world, EASTSIDE, memberId('Dana'))?.roles;
      // While she holds this role, the organiser saves the answer and then removes it. `pop` takes
      // the role away again, so that her return depends on the earlier payment and not on the
      // role.
      roles?.push(ERole.Membership);
      await askAs('organiser', `PUT ${atGroup}/${id}`, { rsvpStatus: 'Going', guests: 0 });
      await askAs('organiser', `DELETE ${atGroup}/${id}`);
      roles?.pop();
    },
  ],
  ['was removed by an admin', (id) => askAs('organiser', `DELETE ${atGroup}/${id}`)],
  [
    'has declined an event that takes only cash by now',
    async () => {
      await answer('Dana', { rsvpStatus: 'NotGoing' });
      // Changed in the world directly, after she has declined: her card payment must still count
      // although cards are no longer taken.
      event.paymentType = EventPaymentType.CashOnly;
    },
  ],
])('a payer who %s comes back without paying again', async (_, leave) => {
  // After leaving she is off the list and one paid place is unused. Her return without a card uses
  // it up, and the single payment at the end shows that she was not charged twice.
  await leave(await answer('Dana', { card: true }));
  expect(await listed()).toEqual({});
  expect(await unusedPlaces()).toBe(1);
  await answer('Dana');
  expect(await listed()).toEqual({ Dana: [Succeeded, 0] });
  expect(paidFor()).toEqual([1]);
});
