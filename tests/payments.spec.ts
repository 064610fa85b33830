/*
 * Three journeys lead through cards, a payout account and a refund, each first reshaping the
 * server's world so that its starting point is known. The world is changed before `openAs`, so
 * that the app's first load already meets the new data. The page is then driven by hand, while
 * `hooks` tells which requests were made and holds some back where a moment in between has to be
 * seen.
 */
import type { Page } from '@playwright/test';
import { ORGANISER, PLAYER } from '@server/world/people';
import { EPaymentStatus } from '@/foundation/enums';
import { expect, test } from './fixture';

async function openPaymentSettings(page: Page) {
  await page.getByTestId('tab-Notification').click();
  await page.getByRole('button', { name: 'Profile and settings' }).click();
  await page.getByRole('button', { name: 'Payment', exact: true }).click();
}

test('cards are added, refused, made the default and removed', async ({ page, hooks, openAs, shown, field, press }) => {
  const world = await hooks.world();
  // The 4242 card is taken out and 0341 made the default, so the card added below is new and does
  // not start as the default.
  world.cards = world.cards.filter(({ userId, last4 }) => userId !== PLAYER || last4 !== '4242');
  for (const customer of world.customers) if (customer.userId === PLAYER) customer.defaultSourceId = 'card_2_0341';
  const NUMBER = '4242424242424242';
  const carriers: string[] = [];
  // Looks at the address and the body of each request, but keeps only the path. Listening starts
  // before the app opens, so that the list covers the whole journey.
  page.on('request', (call) => {
    if (`${call.url()} ${call.postData()}`.includes(NUMBER)) carriers.push(new URL(call.url()).pathname);
  });
  const cards = shown('PaymentSettings').getByRole('button', { name: /\*{4}\d{4}/ });
  const fillIn = async (number: string) => {
    await press('Add card');
    await expect(field('Card Number')).toBeFocused();
    // Typed at the keyboard and not into a named field, so the number lands wherever the focus is.
    // The check above has to come first.
    await page.keyboard.type(number);
    // Entered key by key, so that the field adds the slash itself: 1249 becomes 12/49.
    await field('MM/YY').pressSequentially('1249');
    await expect(field('MM/YY')).toHaveValue('12/49');
    // A date that the card processor will take for long.
    await field('MM/YY').fill('12/60');
    await expect(page.getByTestId('card-back')).toHaveCSS('opacity', '0');
    await field('CVV').fill('123');
    await expect(page.getByTestId('card-back')).toHaveCSS('opacity', '1');
    await field('Name').fill('Leo Park');
    await field('Postal Code').fill('90026');
    await press('Save');
  };
  await openAs('player@quorvel.test');
  await openPaymentSettings(page);

  await fillIn(NUMBER);
  // A list of patterns checks number and order too: exactly two cards, the new one first and 0341
  // still the default.
  await expect(cards).toHaveText([/4242$/, /0341Default$/]);
  expect(carriers).toEqual(['/card-processor/v1/tokens']);

  await fillIn('4000000000000002');
  await expect(page.getByText('Card error')).toBeVisible();
  await press('OK');
  // The refused form keeps what was entered, with the name in capitals, which is why leaving it
  // asks about discarding.
  await expect(field('Name')).toHaveValue('LEO PARK');
  await press('Back');
  await press('Discard');
  await expect(cards).toHaveCount(2);

  await cards.first().click();
  await press('Set as Default');
  // The default moves but the order stays, so `last()` below is still 0341.
  await expect(cards).toHaveText([/4242Default$/, /0341$/]);
  await cards.last().click();
  await press('Remove');
  await expect(page.getByText('Are you sure you want to to remove this card?')).toBeVisible();
  // Opening the question must not delete anything yet; the request may go out only after Ok.
  expect(hooks.calls(/^DELETE/)).toEqual([]);
  await press('Ok');
  await expect(page.getByText('****0341')).toBeHidden();
  await expect(page.getByText('****4242')).toBeVisible();
});

test('a payout account is connected on the card processor’s pages', async ({ page, hooks, openAs, shown, press }) => {
  const world = await hooks.world();
  world.payoutAccounts = world.payoutAccounts.filter(({ userId }) => userId !== ORGANISER);
  const processor = page.frameLocator('iframe:visible');
  const finish = processor.getByRole('button', { name: 'Give all details' });
  await openAs('organiser@quorvel.test');
  await openPaymentSettings(page);
  await press('Add payout method');
  await press('Go to Stripe');

  // The page is sent off for a sign-up that somebody else has begun.
  await finish.evaluate((button: HTMLButtonElement) => {
    // This runs inside the frame, so `location` is the processor's page. Only the value up to the
    // next `&` is replaced, and the other parameters stay as they were.
    button.formAction = location.href.replace(/state=[^&]+/, 'state=foreign');
  });
  await finish.click();
  await expect(page.getByText('The State is not matched against the storedState.')).toBeVisible();
  await press('Dismiss');
  // The state is compared before the account is authorized, so a foreign one must lead to no such
  // call.
  expect(hooks.calls('/accounts/authorize')).toEqual([]);

  await press('Add payout method');
  await press('Go to Stripe');
  // Held back so that "All set" stays on show until it has been checked; the payouts page follows
  // after the release.
  const link = hooks.hold('/accounts/loginLink', 2);
  await finish.click();
  await expect(processor.getByRole('heading', { name: 'All set' })).toBeVisible();
  link.release();
  await expect(processor.getByRole('heading', { name: 'Your payouts' })).toBeVisible();
  await press('Back');
  await expect(shown('PaymentSettings').getByText(/^\*{4} \d{4}$/)).toBeVisible();
});

test('a player asks for a refund, and the organiser, next on the same phone, grants it', async ({
  page,
  hooks,
  openAs,
  logIn,
  shown,
  press,
}) => {
  const { events, payments } = await hooks.world();
  const title = 'Floodlight pickup';
  // The event and the sale both get the title, because `product` finds its button by it, first in
  // his list and later in hers.
  for (const event of events) if (event.id === 199) event.title = title;
  for (const payment of payments) {
    payment.status = EPaymentStatus.Paid;
    if (payment.sale.productId === 199) payment.sale.name = title;
  }
  const product = page.getByRole('button', { name: /Floodlight pickup/ });
  await openAs('player@quorvel.test');
  await openPaymentSettings(page);
  await expect(page.getByText('****0341')).toBeVisible();
  await press('Paid');
  await product.click();
  await press('Request Refund');
  await press('Request');
  await expect(product).toContainText('Refund Requested');

  await press('Back');
  await press('Back');
  await press('Log out');
  await press('Ok');
  // Until her own cards arrive, his would show if they had been kept.
  const herCards = hooks.holdAnswer('/cards');
  await logIn('organiser@quorvel.test');
  await openPaymentSettings(page);
  await expect(page.getByText('Add card')).toBeVisible();
  await expect(page.getByText(/^\*{4}\d{4}$/)).toHaveCount(0);
  herCards.release();

  await press('Received');
  await product.click();
  const asked = shown('EventTransactions').getByText('Refund Requested');
  // Climbs two elements up from the label, so that the Refund button pressed belongs to the
  // payment that was asked about.
  await asked.locator('../..').getByRole('button', { name: 'Refund' }).click();
  await page.getByRole('dialog').getByRole('button', { name: 'Refund' }).click();
  await expect(page.getByRole('button', { name: 'Refunded' })).toBeVisible();
  await expect(asked).toBeHidden();
  await expect(page.getByText('Refund Issued').locator('..')).toContainText('$8.94');
});
