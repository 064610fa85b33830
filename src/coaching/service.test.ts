/*
 * Runs the coaching service against the test server, from finding listings to booking, paying and
 * refunding. A test signs in under a role, makes its calls, then compares the replies, the status
 * that `refusal` gives for a rejected call, or the payments and notifications held in the server's
 * world. A later `signInAs` in the same test changes whose rights apply from there on, so the
 * order of sign-ins and calls matters. Expected ids, counts and messages rest on the server's
 * initial data.
 */
import { placeOfCity } from '@server/places/gazetteer';
import { testServer } from '@server/testing/server';
import { beforeEach, expect, test } from 'vitest';
import {
  EClientAgeGroups,
  ECourseType,
  ENotificationCode,
  EOrderStatus,
  EPreferredDays,
  EPreferredTimes,
} from '@/foundation/enums';
import { refusal, signInAs } from '@/foundation/http/testing/calls';
import { PaymentService } from '@/payments/service';
import { mapCoachData } from './map-coach-data';
import type { EnrollmentRequest, PackageRequest } from './records';
import { CoachService } from './service';

// The sample listings: Marcus coaches in one group, Grace and Maya in another.
const MARCUS = { group: 106, groupSlug: 'reed-soccer-training', listing: 601, slug: 'one-on-one-with-marcus' };
/**
 * Package 614 starts out with one paid booking, made by user 14, so the player's booking brings
 * the totals to two.
 */
const GRACE = { group: 102, listing: 602, package: 614, inactivePackage: 617 };
/**
 * The last test needs this listing to start with a single package.
 */
const MAYA = { listing: 604 };
const GOOD_CARD = 'card_2_4242';
const DECLINING_CARD = 'card_2_0341';

/**
 * Makes one trainee per name, all with the surname Park, under a single contact and card.
 */
const booking = (sourceId: string, ...names: string[]): EnrollmentRequest => ({
  email: 'leo@example.com',
  phone: '3235550100',
  preferredDays: [EPreferredDays.Monday],
  preferredTimes: [EPreferredTimes.ThreeToSixPM],
  specialRequest: '',
  trainees: names.map((firstName) => ({ firstName, lastName: 'Park' })),
  sourceId,
});
/**
 * Valid and active as it stands, so where a call with it is refused, the cause is the caller's
 * rights and not the data.
 */
const request: PackageRequest = {
  name: 'Evening session',
  type: ECourseType.InPerson,
  price: 3100,
  sessions: 2,
  isActive: true,
  athletes: 1,
  sessionLength: 60,
  description: 'Under the lights.',
};

// Tests delete listings, book and refund; without a reset, ids and counts would depend on which
// tests ran before.
beforeEach(() => testServer.reset());

/** Who was told last of refunds, and where that leads. */
async function lastRefundNotices(count: number) {
  const { notifications } = await testServer.world();
  // Filtering comes before slicing, so notices of other kinds take up no places. A surplus refund
  // notice after the first expected one would push that one out and fail the comparison.
  return notifications
    .filter(({ notificationCode }) => notificationCode === ENotificationCode.RefundIssued)
    .slice(-count)
    .map(({ userId, message, metaData }) => [userId, message, metaData.url]);
}
const CANCELED = '{Eastside United} canceled your training {Group session} and refunded your fee.';
/**
 * The amount is the package's price alone; the fees are mentioned without a figure.
 */
const TO_SELLER = [
  1,
  'Bookings of {Small groups with Grace} were canceled. {$35.00} and the fees went back to the customers.',
  '/payments/received/all/614',
];
/**
 * The outer braces are part of the text: 'Leo Park' becomes `{Leo Park}` in the message.
 */
const toCoach = (customer: string) => [
  13,
  `{Eastside United} canceled the booking of {${customer}} for {Small groups with Grace}.`,
  '/groups/102',
];

// The calls are wrapped in functions because the table is built before any test has signed in.
test.each([
  ['package', () => CoachService.deletePackage(GRACE.listing, GRACE.package)],
  ['listing', () => CoachService.removeCoach(GRACE.group, GRACE.listing)],
])(
  'bookings are paid back when their %s is deleted, and no others; who had booked is told, and the coach and the seller',
  async (_what, remove) => {
    await signInAs('organiser');
    // Nobody has booked this new package, and it adds nothing to the three notices expected below.
    await CoachService.createPackage(GRACE.listing, request);
    await remove();
    const { payments } = await testServer.world();
    const statusOf = (packageId: number) => payments.find(({ sale }) => sale.productId === packageId)?.status;
    // 611 is another package with a payment of its own, which must stay untouched by the deletion.
    expect([statusOf(GRACE.package), statusOf(611)]).toEqual(['Refunded', 'Paid']);
    expect(await lastRefundNotices(3)).toEqual([
      [14, CANCELED, '/payments/paid'],
      TO_SELLER,
      toCoach('Andre Baptiste'),
    ]);
  },
);

test('a booking is paid by card, counted, and paid back when the organiser deletes it', async () => {
  await signInAs('player');
  // A declined card is no error: the call resolves with an empty body. The other card below is
  // rejected with status 400 instead.
  expect(await CoachService.createEnrollment(GRACE.package, booking(DECLINING_CARD, 'Leo'))).toBeFalsy();
  expect(await refusal(CoachService.createEnrollment(GRACE.package, booking('card_1_4242', 'Leo')))).toBe(400);
  const id = Number(await CoachService.createEnrollment(GRACE.package, booking(GOOD_CARD, 'Leo', 'Mina')));
  const stored = await CoachService.getEnrollmentById(GRACE.package, id);
  expect(stored).toMatchObject({
    order: { status: EOrderStatus.Succeeded, user: { id: 2, firstName: 'Leo' } },
    trainees: [{ firstName: 'Leo' }, { firstName: 'Mina', isMember: false }],
  });
  // Customers may read their own booking, as above, but not the package's list of bookings.
  expect(await refusal(CoachService.getEnrollmentsByCourseId(GRACE.package))).toBe(403);
  // 35 dollars, the platform's 5 percent, and of both the card processor's 2.9 percent and 30 cents.
  const payments = async () => (await testServer.world()).payments.filter(({ userId }) => userId === 2);
  // In cents: 3500 + 175 = 3675; 2.9 percent of that is 106.575, and 30 more makes 136.575. The
  // sum of 3811.575 is rounded to 3812. Two trainees were booked, so the price applies per
  // booking.
  expect((await payments()).at(-1)).toMatchObject({ amount: 3812, sale: { title: 'Small groups with Grace' } });

  await signInAs('organiser');
  const counts = async () =>
    (await CoachService.getPackagesByCoachId(GRACE.listing)).find((one) => one.id === GRACE.package)?.product;
  const { items, metaData } = await CoachService.getEnrollmentsByCourseId(GRACE.package);
  // The new booking comes first. A total of two also shows that the two failed attempts left no
  // booking behind.
  expect([items[0]?.id, metaData.totalItemCount]).toEqual([id, 2]);
  expect(await counts()).toMatchObject({ chargeCount: 2, refundCount: 0 });

  const [, mina] = stored.trainees;
  await CoachService.createTraineeMember(GRACE.package, id, mina?.id ?? 0);
  const isMember = (await CoachService.getEnrollmentById(GRACE.package, id)).trainees.map((one) => one.isMember);
  // Membership goes to the chosen trainee alone; Leo, who made the booking, does not gain it.
  expect(isMember).toEqual([false, true]);

  expect(await CoachService.deleteEnrollment(GRACE.package, id)).toBeTruthy();
  expect((await CoachService.getEnrollmentsByCourseId(GRACE.package)).items).toHaveLength(1);
  // A refund is counted separately and does not lower the charges, while the list above does
  // shrink to one.
  expect(await counts()).toMatchObject({ chargeCount: 2, refundCount: 1 });
  expect(await lastRefundNotices(3)).toEqual([[2, CANCELED, '/payments/paid'], TO_SELLER, toCoach('Leo Park')]);
});

test('a refund is told once, also when the booking is deleted after it', async () => {
  const { enrollments } = await testServer.world();
  const booked = enrollments.find(({ packageId }) => packageId === GRACE.package);
  await signInAs('organiser');
  await PaymentService.refund(1, GRACE.package, booked?.paymentId ?? 0);
  await CoachService.deleteEnrollment(GRACE.package, booked?.id ?? 0);
  // Deleting after the refund sends the customer a text without the refund, and no notice to the
  // seller; compare `CANCELED` and `TO_SELLER`, where the deletion itself pays back.
  expect(await lastRefundNotices(3)).toEqual([
    [14, '{Eastside United} refunded your fee for {Group session}.', '/payments/paid'],
    [14, '{Eastside United} canceled your training {Group session}.', '/payments/paid'],
    toCoach('Andre Baptiste'),
  ]);
});

test('players find what is offered near them, and nothing that is switched off', async () => {
  await signInAs('player');
  const near = async (city: string, distance: number, age?: EClientAgeGroups) => {
    const { latitude, longitude } = placeOfCity(city);
    const { items } = await CoachService.getCoaches({ latitude, longitude, distance, age, limit: 20 });
    return items.map(({ id }) => id);
  };
  // The comparison covers the order of the results as well as their ids.
  expect(await near('Pasadena', 25)).toEqual([601, 603, 602]);
  expect(await near('Pasadena', 25, EClientAgeGroups.BetweenThreeAndFive)).toEqual([603]);
  expect(await near('San Diego', 25)).toEqual([]);
  // A player does not get the inactive package 617, whereas the organiser in the last test still
  // sees one that was switched off.
  expect((await CoachService.getPackagesByCoachId(GRACE.listing)).map(({ id }) => id)).toEqual([GRACE.package, 615]);
  expect(await refusal(CoachService.createEnrollment(GRACE.inactivePackage, booking(GOOD_CARD, 'Leo')))).toBe(400);
  expect(await refusal(CoachService.createEnrollment(618, booking(GOOD_CARD, 'Leo')))).toBe(400);
  expect((await CoachService.getCoachesByGroupId(GRACE.group)).map(({ isActive }) => isActive)).toEqual([true, false]);

  await signInAs('parent');
  expect((await CoachService.getCoachesByUserId(3)).items.map(({ id }) => id)).toEqual([603, 602, 601]);
});

test('a listing is found by id and by slug; a slug that is not a path segment sends no request', async () => {
  await signInAs('player');
  const bySlug = await CoachService.getCoachBySlug(MARCUS.groupSlug, MARCUS.slug);
  expect(bySlug).toMatchObject({ price: 5400, user: { firstName: 'Marcus' }, group: { id: MARCUS.group, point: 5 } });
  expect(await CoachService.getCoachById(MARCUS.group, MARCUS.listing)).toEqual(bySlug);
  // A listing's slug is looked up within its group, so the right slug under another group is not
  // found.
  expect(await refusal(CoachService.getCoachBySlug('eastside-united', MARCUS.slug))).toBe(404);
  // Forgets the requests made so far; otherwise the empty list below could not show that `..` was
  // stopped before sending.
  testServer.clear();
  await expect(CoachService.getCoachBySlug(MARCUS.groupSlug, '..')).rejects.toThrow();
  expect(testServer.calls()).toEqual([]);
});

test('only the coach and those who run the group change a listing', async () => {
  await signInAs('coach');
  const own = await CoachService.getCoachById(MARCUS.group, MARCUS.listing);
  // Calling this starts all five requests at once, without waiting for one another. That suits
  // refusals, which change nothing.
  const changes = (group: number, listing: number) => [
    CoachService.updateCoach(group, listing, { ...mapCoachData(own), isActive: false }),
    CoachService.createPackage(listing, request),
    CoachService.updatePackage(listing, GRACE.package, request),
    CoachService.deletePackage(listing, GRACE.package),
    CoachService.removeCoach(group, listing),
  ];
  expect(await Promise.all(changes(GRACE.group, GRACE.listing).map(refusal))).toEqual([403, 403, 403, 403, 403]);
  expect(await refusal(CoachService.createCoaching(GRACE.group, mapCoachData(own)))).toBe(403);
  // In the coach's own group the answer is 400 and not 403, so it is not the rights that fail.
  expect(await refusal(CoachService.createCoaching(MARCUS.group, mapCoachData(own)))).toBe(400);
  await CoachService.updateCoach(MARCUS.group, MARCUS.listing, { ...mapCoachData(own), title: 'Off', isActive: false });
  // Comparing with the whole earlier record also proves that `mapCoachData` carries every field
  // over, as the update sends the full form.
  expect(await CoachService.getCoachById(MARCUS.group, MARCUS.listing)).toEqual({
    ...own,
    title: 'Off',
    isActive: false,
  });
});

test('a published package keeps its price, and one of them stays active', async () => {
  await signInAs('organiser');
  const { listing } = MAYA;
  const [only] = await CoachService.getPackagesByCoachId(listing);
  if (!only) throw new Error('The listing has no package.');
  // Reading gives the price inside `product`, but a request wants it at the top level, so `update`
  // puts it back there.
  const { product, id, ...same } = only;
  const update = (change: Partial<PackageRequest>) =>
    refusal(CoachService.updatePackage(listing, id, { ...same, price: product.price, ...change }));
  expect(await update({ price: 1 })).toBe(400);
  expect(await update({ isActive: false })).toBe(400);
  expect(await refusal(CoachService.deletePackage(listing, id))).toBe(400);
  // With a second active package in place, switching off the first, refused above, goes through
  // below.
  expect(await CoachService.createPackage(listing, request)).toBeTruthy();
  expect(await update({ isActive: false, description: 'Off' })).toBe('done');
  expect(await CoachService.getPackagesByCoachId(listing)).toMatchObject([
    { id, isActive: false, description: 'Off' },
    { name: 'Evening session', product: { price: 3100, chargeCount: 0 } },
  ]);
});
