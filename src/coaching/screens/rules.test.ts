/*
 * Checks the pure rules behind the coaching screens: refunds, rights, prices, locations, booking
 * navigation, wizard steps, package forms and the players of a booking. Nothing is rendered and no
 * store is set up; each test calls the functions with small hand-made records and compares the
 * results. Many cases sit in tables whose first column or title names the situation, so a failure
 * tells which rule broke.
 */
import { expect, test } from 'vitest';
import { EClientAgeGroups, EOrderStatus, EPhotoContainer, EPhotoSize, ERole } from '@/foundation/enums';
import { mayManage } from '../components/listing-rights';
import { totalPriceText } from '../components/package-price';
import { refundsOf } from '../components/refunds';
import { INITIAL_COACH_TEST_DATA } from '../initial-coach-data';
import type { CoachFormData } from '../records';
import { countBookingScreens, playersOf } from './booking/booking';
import { locationLines } from './coach-page/coach-texts';
import { bookerOf, matchesCoachId } from './manage/bookings';
import { formOf, isLastActive, isPackageComplete, NEW_PACKAGE, requestOf, typedPrice } from './packages/package-form';
import { FORM_STEPS, roomInAlbum, toggledAge } from './wizard/steps';

/**
 * Five sessions at 5400 cents each, so one booking is worth 27000 cents, or $270.00.
 */
const packageWith = (chargeCount: number, refundCount: number) => ({
  sessions: 5,
  product: { price: 5400, chargeCount, refundCount },
});

// Paid bookings are charges minus refunds, summed over the packages. In the last case that is (3 -
// 1) + (1 - 0) = 3, and 3 × $270.00 = $810.00. When nothing is left to refund the text is empty,
// and the wording changes between one booking and several.
test.each([
  ['nobody has booked', [packageWith(0, 0)], ''],
  ['all was refunded', [packageWith(2, 2)], ''],
  ['one has booked', [packageWith(1, 0)], ' This cancels 1 paid booking. $270.00 and the fee go back to the customer.'],
  [
    'some have booked',
    [packageWith(3, 1), packageWith(1, 0)],
    ' This cancels 3 paid bookings. $810.00 and the fees go back to their customers.',
  ],
])('what the question before a deletion adds where %s', (_who, packages, text) => {
  expect(refundsOf(packages)).toBe(text);
});

// The listing belongs to member 7 in group 5. A role counts only in that group, so the same admin
// is refused when the group id is 6, and a null member has no rights.
test.each([
  ['its coach, a plain member', 5, { id: 7, roles: [] }, true],
  ['an owner of its group', 5, { id: 8, roles: [ERole.Owner] }, true],
  ['an admin of its group', 5, { id: 8, roles: [ERole.Admin] }, true],
  ['an admin of another group', 6, { id: 8, roles: [ERole.Admin] }, false],
  ['another member', 5, { id: 8, roles: [] }, false],
  ['somebody from outside', 5, null, false],
])('who manages a listing: %s', (_who, groupId, member, may) => {
  expect(mayManage({ memberId: 7, group: { id: 5 } }, groupId, member)).toBe(may);
});

// The id has to match both as a number and as text, since a route may carry either.
test('a route names a listing by id or by slug', () => {
  const named = [12, '12', 'headers', 13, 'other'].map((key) => matchesCoachId({ id: 12, slug: 'headers' }, key));
  expect(named).toEqual([true, true, true, false, false]);
});

test('prices of packages are exact, and as short as can be', () => {
  expect([totalPriceText(110, 3), totalPriceText(1250, 3), totalPriceText(5000, 4)]).toEqual(['$3.3', '$37.5', '$200']);
});

// The null entry takes no number, so the second real place is "2." although it stands third. Just
// one ", USA" is cut from the end, which leaves the other in "A, USA".
test('places are numbered without the empty ones, and lose their country once', () => {
  const lines = locationLines([
    null,
    { placeName: 'Riverside Field', address: '12 Elm Street, IL, USA' },
    { placeName: 'Gym', address: 'A, USA, USA' },
  ]);
  expect(lines).toEqual(['1. Riverside Field, 12 Elm Street, IL', '2. Gym, A, USA']);
});

// Counting runs from the nearest coach page to the top of the stack. In the second case the
// earlier CoachPage and the GroupPage stay open, which leaves three screens to close.
test.each([
  ['Main CoachPage SelectCoachPackage CoachCheckout ConfirmCoachCheckout', 4],
  ['Main CoachPage GroupPage CoachPage CoachCheckout ConfirmCoachCheckout', 3],
  ['Main GroupPage', 0],
])('of "%s", a booking closes %i screens', (stack, count) => {
  expect(countBookingScreens(stack.split(' ').map((name) => ({ name })))).toBe(count);
});

// The date is built from local parts, where month 2 is March, and then stored as ISO text. Shown
// in local time again it reads 3:15 PM, whatever time zone the test runs in.
test('only a booking whose order has succeeded is paid', () => {
  const order = {
    onCreated: new Date(2030, 2, 5, 15, 15).toISOString(),
    user: { id: 1, firstName: 'A', lastName: 'B' },
  };
  expect(bookerOf({ ...order, status: EOrderStatus.Succeeded })).toMatchObject({
    payment: 'Paid',
    date: '05 Mar 3:15 PM',
  });
  expect(bookerOf({ ...order, status: EOrderStatus.Pending }).payment).toBe('Unpaid');
});

const photo = { id: 1, name: 'a', container: EPhotoContainer.User, size: EPhotoSize.None };
/**
 * A form that is filled in far enough for the steps; the cases below override one field at a time,
 * so a refusal can be traced to that field.
 */
const complete: CoachFormData = { ...INITIAL_COACH_TEST_DATA, memberId: 7, photo, album: [photo] };

// An empty title is accepted, but one with an emoji is not. Null locations are ignored as long as
// a real one remains. The introduction needs six characters: "123456" passes and "12345" does not.
test.each<[1 | 2 | 3 | 4, Partial<CoachFormData>, boolean]>([
  [1, { title: '' }, true],
  [1, { locations: [null, ...complete.locations] }, true],
  [1, { title: 'Kick ⚽' }, false],
  [1, { memberId: null }, false],
  [1, { gender: null }, false],
  [1, { photo: null }, false],
  [1, { locations: [null] }, false],
  [2, {}, true],
  [2, { experience: null }, false],
  [2, { specialItems: [] }, false],
  [3, { introduction: '123456' }, true],
  [3, { introduction: '12345' }, false],
  [4, {}, true],
  [4, { album: [] }, false],
])('step %i with %o may be left: %s', (step, change, may) => {
  expect(FORM_STEPS[step].isComplete({ ...complete, ...change })).toBe(may);
});

// The seven entries include "All ages" itself. Clearing one age also clears "All ages", which
// leaves five, and ticking that age again gives six without bringing "All ages" back.
test('"All ages" ticks and clears all ages, but is not ticked by them', () => {
  const { AllAges, BetweenThreeAndFive } = EClientAgeGroups;
  const all = toggledAge([BetweenThreeAndFive], AllAges);
  expect(all).toHaveLength(7);
  expect(toggledAge(all, AllAges)).toEqual([]);
  const five = toggledAge(all, BetweenThreeAndFive);
  expect(five).toEqual(all.slice(2));
  expect(toggledAge(five, BetweenThreeAndFive)).toEqual([...five, BetweenThreeAndFive]);
});

// The limit is three and both counts use it up: 1 and 1 leave room for 1. With more than three, as
// in the last case, the room is 0 and not negative.
test('photos that are uploading count against the album limit', () => {
  expect([roomInAlbum(0, 0), roomInAlbum(1, 1), roomInAlbum(1, 2), roomInAlbum(4, 0)]).toEqual([3, 1, 0, 0]);
});

// A separator can mark decimals or thousands: "19,99" is 1999 cents, but "2,500" is 250000. In
// "1.2.345" the second dot is refused, and so is the final 5, which leaves "1.234" and 123 cents.
test.each([
  ['12.50', '12.50', 1250],
  ['19,99', '19,99', 1999],
  ['2,500', '2,500', 250000],
  ['1,250.50', '1,250.50', 125050],
  ['1.234,50', '1.234,50', 123450],
  ['1.2.345', '1.234', 123],
  ['.', '.', 0],
  ['a-7', '7', 700],
])('the keys %s give the price %s', (keys, shown, cents) => {
  const form = formOf(NEW_PACKAGE);
  // Each key is added to the text that the previous key left, as in the real field. Passing the
  // whole string at once would miss the keys refused along the way.
  const priceText = [...keys].reduce((text, key) => typedPrice(text + key, text), form.priceText);
  expect([priceText, requestOf({ ...form, priceText }).price]).toEqual([shown, cents]);
});

// One cent is the lowest price that passes. Sessions, athletes and length come from the defaults,
// which are all above zero.
test('a package needs a name, a description and a price', () => {
  const offer = { ...NEW_PACKAGE, name: 'One', description: 'Drills', price: 1 };
  const changes = [{}, { name: '' }, { description: '' }, { price: 0 }];
  expect(changes.map((change) => isPackageComplete({ ...offer, ...change }))).toEqual([true, false, false, false]);
});

// An inactive package is not the last active one, even when just one other is active, so the
// second result is false.
test('only the one active package has to stay active', () => {
  const [on, off] = [{ isActive: true }, { isActive: false }];
  expect([isLastActive([on, off], 0), isLastActive([on, off], 1), isLastActive([on, on], 0)]).toEqual([
    true,
    false,
    false,
  ]);
});

const ADA = { firstName: 'Ada', lastName: 'Whitfield' };
const NOBODY = { firstName: '', lastName: '' };

// A name made of spaces counts as empty. If no row is filled in, one empty row remains, so the
// list of players is not empty.
test.each([
  ['a row that was left empty', [ADA, NOBODY], [ADA]],
  ['an empty first row', [NOBODY, { firstName: ' ', lastName: '' }, ADA], [ADA]],
  ['names that all stay empty', [NOBODY, NOBODY], [NOBODY]],
])('who is booked with %s', (_case, trainees, players) => {
  const form = { email: '', phone: '', preferredDays: [], preferredTimes: [], specialRequest: '' };
  expect(playersOf({ ...form, trainees })).toEqual(players);
});
