/*
 * Books one training for several sets of trainees, cancels the first booking, and checks that the
 * payer's and the seller's payment lists name the same children. The bookings run one after
 * another, because the expected names are matched by order.
 */
import { askAs } from '@server/testing/ask';
import { testServer } from '@server/testing/server';
import { ORGANISER, PARENT } from '@server/world/people';
import { expect, test } from 'vitest';

/** A package of Grace's, which Maya sells. */
const GROUP_SESSION = 614;

test('payer and seller read for whom a training was booked, also after the booking is cancelled', async () => {
  await testServer.reset();
  const book = async (...names: [string, string][]) => {
    const details = { email: '', phone: '', preferredDays: [], preferredTimes: [], specialRequest: '' };
    const trainees = names.map(([firstName, lastName]) => ({ firstName, lastName }));
    const body = { ...details, trainees, sourceId: `card_${PARENT}_4444` };
    return (await askAs('parent', `POST 5.5/course/${GROUP_SESSION}/enrollments`, body)).body;
  };
  const ofTheo = await book(['Theo', 'Whitfield']);
  await book(['Ada', 'Whitfield']);
  // One trainee with another name than the payer's is enough to have all of them listed, the payer
  // included. Booked alone, as in the next call, the payer's own name gives no child.
  await book(['dana', 'Whitfield'], ['Ada', 'Whitfield']);
  await book(['dana', 'Whitfield']);
  await book(['', '']);
  expect((await askAs('organiser', `DELETE 5.5/course/${GROUP_SESSION}/enrollments/${ofTheo}`)).status).toBe(200);

  const names = ['Theo Whitfield', 'Ada Whitfield', 'dana Whitfield and Ada Whitfield', undefined, undefined];
  for (const [who, list] of [
    ['parent', `${PARENT}/payments`],
    ['organiser', `${ORGANISER}/products/${GROUP_SESSION}/payments`],
  ] as const) {
    const { items } = (await askAs(who, `GET 5.5/users/${list}?limit=99`)).body;
    // Sorting by id restores the order of booking, and the slice keeps the last five, so payments
    // that were there before do not count.
    const byId = items.toSorted((one: { id: number }, other: { id: number }) => one.id - other.id);
    expect(byId.slice(-names.length).map(({ child }: { child?: string }) => child)).toEqual(names);
  }
});
