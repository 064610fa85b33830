/*
 * One long browser test takes two new users from the sign-up to a refund, with helper functions
 * for the stages. Their order matters, as later stages use what earlier ones made: the group comes
 * before its event, the card before the payment, and the request before the refund. The two users
 * are separate sessions that meet only through the server, and GROUP and EVENT hold the names by
 * which one finds what the other has made.
 */
import { withoutEmptyLists } from '@server/testing/without-empty-lists';
import { button, choosePlace } from './event-steps';
import { expect, test } from './fixture';
import { beginGroup } from './group-steps';
import type { Person } from './person';

const GROUP = 'Echo Park Night Owls';
const EVENT = 'Floodlight five-a-side';

async function signUp({ page, field, press, shown }: Person, firstName: string, lastName: string) {
  await page.goto('/');
  await press('Sign up');
  await press('Sign up with Email');
  await field('First Name').fill(firstName);
  await field('Last Name').fill(lastName);
  await field('Email Address').fill(`${firstName}@mail.test`.toLowerCase());
  await field('Password').fill('quorvel1');
  // The place is not typed in but appears by itself, and is awaited before the form is sent.
  await expect(page.getByText('Los Angeles, CA, USA')).toBeVisible();
  await press('Sign up');
  await press('Pickup games');
  await press('Next');
  await expect(page.getByRole('checkbox', { name: 'Soccer', exact: true })).toBeChecked();
  await press('Next');
  // The suggested groups are skipped when they have not arrived yet.
  await shown('RecommendedGroups').or(shown('SelectBoard')).waitFor();
  // isVisible answers at once, without waiting, so the wait above has to settle which screen is
  // there.
  if (await shown('RecommendedGroups').isVisible()) await press('Next');
  await press('Join Pasadena');
  await expect(page.getByRole('button', { name: 'Joined Pasadena' })).toBeVisible();
  await press('Done');
  await expect(shown('HomeScreen')).toBeVisible();
}

async function createGroup(person: Person) {
  const { field, press, shown } = person;
  await beginGroup(person);
  await field('Group Name*').fill(GROUP);
  await press('Next');
  await field('Description*').fill('We play on Friday nights.');
  await press('Next');
  await press('Not Now');
  await expect(shown('GroupHome')).toContainText(GROUP);
}

/** Does something in the payment settings, and comes back to Home. */
async function inPaymentSettings({ page, press }: Person, act: () => Promise<void>) {
  await page.getByTestId('tab-Home').click();
  await press('Profile and settings');
  await press('Payment');
  // act has to end on the payment settings, because the two Backs count from there: one to the
  // profile, one to Home.
  await act();
  await press('Back');
  await press('Back');
}

async function connectPayoutAccount({ page, press, shown }: Person) {
  // The processor's form sits in a frame, which locators of the page itself do not look into. Only
  // the visible frame is used.
  const processor = page.frameLocator('iframe:visible');
  await press('Add payout method');
  await press('Go to Stripe');
  await processor.getByRole('button', { name: 'Give all details' }).click();
  await expect(processor.getByRole('heading', { name: 'Your payouts' })).toBeVisible();
  await press('Back');
  await expect(shown('PaymentSettings').getByText(/^\*{4} \d{4}$/)).toBeVisible();
}

async function createPaidEvent(person: Person) {
  const { page, field, press, shown } = person;
  await press('Create');
  await button(person, /^Event/).click();
  await button(person, new RegExp(`^${GROUP}`)).click();
  await button(person, /^Public Event/).click();
  await field('Title*').fill(EVENT);
  await choosePlace(person);
  await field('Location Details* (ex. Field #1)').fill('Gate 2');
  await field('Description*').fill('Under the lights, with music.');
  await press('Upload Photo');
  await press('Choose a theme');
  await button(person, 'Photo 1').first().click();
  await button(person, /^Registration Fee,/).click();
  // A tap before the 0 selects it: otherwise 10 would become 100.
  const amount = shown('Fee').getByRole('textbox').first();
  await amount.click({ position: { x: 1, y: 10 } });
  // Typing starts only once the 0 is really selected, as the selection may come a moment after the
  // tap. A fill would replace the text whatever was selected, and so prove nothing about the tap.
  await expect.poll(() => page.evaluate(() => String(getSelection()))).toBe('0');
  await page.keyboard.type('10');
  await press('Done');
  await press('Next');
  await press('Sport type*, -');
  await page.getByRole('radio', { name: 'Soccer', exact: true }).click();
  await press('Done');
  await press('Event Type*, -');
  await press('Pickup');
  await press('Create');
  await press('Not Now');
  await expect(shown('EventPage')).toContainText(EVENT);
  await press('Close');
}

async function addCard({ field, press, shown }: Person) {
  await press('Add card');
  await field('Card Number').fill('4242424242424242');
  await field('MM/YY').fill('12/60');
  await field('CVV').fill('123');
  await field('Name').fill('Ben Ortiz');
  await field('Postal Code').fill('90026');
  await press('Save');
  await expect(shown('PaymentSettings').getByText('****4242')).toBeVisible();
}

/**
 * The group was made public in beginGroup, and joining leads straight to "View this group", with
 * no step by its admin in between.
 */
async function findAndJoinGroup({ page, field, press, shown }: Person) {
  await page.getByTestId('tab-Explore').click();
  await press('Search');
  await field('Search for groups, teams or clubs').fill('Night Owls');
  await shown('Search').getByText(GROUP).click();
  await press('Join this group');
  await press('Ok');
  await expect(page.getByRole('button', { name: 'View this group' })).toBeVisible();
}

// Nothing here is done behind the app's back: no sample person takes part, and the server is only pressed through the app.
test('two new people go from the sign-up through a group and a paid event to a refund', async ({
  person: ana,
  other: ben,
  hooks,
}) => {
  test.slow();
  hooks.rewrite = withoutEmptyLists;
  // The sign-ups do not depend on each other and run at the same time. From here on the steps use
  // each other's results and run in turn.
  await Promise.all([signUp(ana, 'Ana', 'Lane'), signUp(ben, 'Ben', 'Ortiz')]);

  await test.step('she starts a group, connects a payout account and offers a paid event', async () => {
    await createGroup(ana);
    await inPaymentSettings(ana, () => connectPayoutAccount(ana));
    await createPaidEvent(ana);
  });

  await test.step('he adds a card, finds the group, joins and pays', async () => {
    await inPaymentSettings(ben, () => addCard(ben));
    await findAndJoinGroup(ben);
    await ben.shown('GroupPage').getByText(EVENT).click();
    await ben.shown('EventPage').waitFor();
    await ben.press('Going?');
    await expect(ben.page.getByRole('dialog', { name: 'Confirm your RSVP' })).toContainText('4242');
    await ben.press('Confirm');
    await expect(ben.page.getByText('You are going.')).toBeVisible();
  });

  await test.step('he comments, and they chat', async () => {
    await ben.press('Add Comment');
    await ben.field('Add a comment').fill('Who brings a ball?');
    await ben.press('Reply');
    await expect(ben.shown('EventComment').getByTestId('event-comment')).toContainText('Who brings a ball?');
    await ben.press('Back');
    await expect(ben.shown('EventPage')).toContainText('Comments (1)');

    await ben.press('Message');
    await ben.field('Write a message').fill('I have hurt my knee.');
    await ben.press('Send');
    await ana.page.getByTestId('tab-Chat').click();
    // The row is found by his message, so this also waits until the message has reached her.
    await ana.page.getByTestId('channel-row').filter({ hasText: 'I have hurt my knee.' }).click();
    await ana.field('Write a message').fill('Ask for your money back.');
    await ana.press('Send');
    // His page has not been touched since he sent his message, so the answer must arrive without a
    // reload.
    await expect(ben.shown('Channel').getByText('Ask for your money back.')).toBeVisible();
    await ana.press('Back');
    await ben.press('Back');
    await ben.press('Close');
    // Waiting for the event to go makes sure that the next press meets the group page beneath it.
    await expect(ben.shown('EventPage')).toBeHidden();
    await ben.press('View this group');
    await expect(ben.shown('GroupHome')).toContainText(GROUP);
  });

  await test.step('he asks for a refund, and she grants it', async () => {
    // Payer and receiver both find the payment by the event's title, each in their own session and
    // list.
    const payment = (person: Person) => button(person, new RegExp(EVENT));
    await inPaymentSettings(ben, async () => {
      await ben.press('Paid');
      await payment(ben).click();
      await ben.press('Request Refund');
      await ben.press('Request');
      await expect(payment(ben)).toContainText('Refund Requested');
      // After the request the list of payments shows again, so one Back is enough to reach the
      // payment settings. She needs two, one from the payment and one from the list.
      await ben.press('Back');
    });
    await inPaymentSettings(ana, async () => {
      await ana.press('Received');
      await payment(ana).click();
      // The space after "Refund" keeps out "Refunded", the state that is awaited below.
      await button(ana, /^Refund /).click();
      await ana.page.getByRole('dialog').getByRole('button', { name: 'Refund' }).click();
      await expect(button(ana, 'Refunded')).toBeVisible();
      await ana.press('Back');
      await ana.press('Back');
    });
    await ben.page.getByTestId('tab-Notification').click();
    await button(ben, /refunded your fee/).click();
    // "Refunded" is not contained in "Refund Requested", so the earlier state cannot pass here.
    await expect(payment(ben)).toContainText('Refunded');
  });
});
