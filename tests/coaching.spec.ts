/*
 * Takes coaching listings through their life: a player books and pays for one, an admin writes and
 * publishes another, and a third is switched off. The tests change packages and payout accounts in
 * the server's world, then act through the interface and compare what the screens show with the
 * stored payments or the requests made. The helpers at the top lead from the tabs to a group's
 * training pages, so they need a page on which the tabs can be reached.
 */
import { EASTSIDE, KICKERS } from '@server/world/groups';
import { ORGANISER, PLAYER } from '@server/world/people';
import { expect, test } from './fixture';
import type { Person } from './person';

/**
 * Exact, so that a choice whose name merely contains this text is not ticked instead.
 */
const tick = ({ page }: Person, name: string) => page.getByRole('checkbox', { name, exact: true }).click();

/** From the tabs to a group's "Training". */
async function openTrainings({ page, press }: Person, group: string) {
  await page.getByTestId('tab-MyGroups').click();
  await page.getByRole('button', { name: group }).first().click();
  await press('Training');
}

/**
 * For admins: goes on from the group's training page to the list in which listings are created and
 * edited.
 */
async function openManageList(person: Person, group: string) {
  await openTrainings(person, group);
  await person.press('Manage or Add Coach/Training');
}

async function pickPhoto({ page, press }: Person, button: string) {
  // The listener has to be there before the tap that opens the chooser, so the promise is kept
  // first and awaited afterwards.
  const library = page.waitForEvent('filechooser');
  await press(button);
  await (await library).setFiles('src/assets/app/icon.png');
}

test('a player finds a training, is refused one card, pays with another and is in touch with the coach', async ({
  person,
  other,
  hooks,
}) => {
  const { page, press, field, shown } = person;
  const world = await hooks.world();
  const PACKAGE = 690;
  const single = world.packages.find(({ id }) => id === 611);
  // A copy of an existing package under an id of its own, by which its payments can be told from
  // others at the end. The price is in cents and for one session: 4 × 5000 makes $200.00.
  if (single) world.packages.push({ ...single, id: PACKAGE, name: 'Four sessions', sessions: 4, price: 5000 });
  await person.openAs('player@quorvel.test');
  await page.getByTestId('tab-Explore').click();
  await shown('Explore').getByRole('tab', { name: 'Training' }).click();
  await press('One-on-one with Marcus');
  await press('Select Package');
  await press('Book now Four sessions');
  await field('Email*').fill('leo@example.com');
  await field('Phone number*').fill('3235550100');
  await tick(person, 'Monday');
  await tick(person, '6 - 9 AM');
  await press('Next');
  // $200.00 for the four sessions and a fee of $16.39 make $216.39, the same sum that is checked
  // in cents below.
  await expect(shown('ConfirmCoachCheckout')).toContainText(/Fee\$16\.39Total\(USD\)\$216\.39/);

  // Works from the checkout: opens the choice of cards, and taps the one with these last digits.
  const changeCard = async (last4: string) => {
    await page.getByRole('button', { name: /Change$/ }).click();
    await shown('ChoosePayment').getByRole('button', { name: last4 }).click();
  };
  await changeCard('0341');
  await press('Confirm and Pay');
  await expect(page.getByRole('dialog')).toContainText(/Oops!Your card was declined\./);
  await press('Ok');

  // The coach looks in between the two attempts. The order matters: only before the second payment
  // can "No bookings yet" show that a declined card leaves no booking behind.
  await other.openAs('coach@quorvel.test');
  await openManageList(other, 'Reed');
  await other.press('Manage and Edit One-on-one with Marcus');
  await other.page.getByRole('button', { name: 'Four sessions' }).click();
  await expect(other.page.getByText('No bookings yet')).toBeVisible();

  await changeCard('4242');
  // Two quick taps must not pay twice. The check of the payments below would then find two
  // entries.
  await page.getByRole('button', { name: 'Confirm and Pay' }).dblclick();
  await expect(page.getByRole('heading', { name: 'Booked', exact: true })).toBeVisible();
  await press('Ok');
  await expect(shown('Channel')).toContainText(
    'Leo Park booked Four sessions. The preferred days are Monday and my preferred times are 6 - 9 AM.',
  );
  const paid = world.payments.filter(({ sale, status }) => sale.productId === PACKAGE && status === 'Paid');
  // An array given to `toMatchObject` has to match in length too, so this demands exactly one paid
  // entry: 20000 + 1639 = 21639 cents.
  expect(paid).toMatchObject([{ userId: PLAYER, amount: 21639 }]);
});

test('an admin writes a listing over a restart, and publishes it once a payout account is there', async ({
  person,
  hooks,
}) => {
  const { page, press, field, shown } = person;
  const world = await hooks.world();
  const accounts = world.payoutAccounts;
  // Puts a filtered copy in place and leaves the first array as it was, so that `accounts` can
  // bring the payout account back later.
  world.payoutAccounts = accounts.filter(({ userId }) => userId !== ORGANISER);
  const group = world.groups.find(({ id }) => id === KICKERS)?.name ?? '';
  // A reload drops all that the app holds in memory. What is there afterwards was stored.
  const restart = async () => {
    await page.reload();
    await openManageList(person, group);
  };
  const addPackage = async (name: string, price: string) => {
    await field('Package Name*').fill(name);
    await field('Price per session').clear();
    // Cleared first, then typed key by key, so that the field handles "12.50" through each stage
    // of typing, the bare point included.
    await field('Price per session').pressSequentially(price);
    await field('Package Description*').fill('Drills and a short game.');
    await press('Next & Preview');
  };
  // One "Edit" button stands for one package. The locator can be made this early because it is
  // looked up only when it is used.
  const packages = shown('CreateTrainingReview').getByRole('button', { name: /^Edit / });

  await person.openAs('organiser@quorvel.test');
  await openManageList(person, group);
  await press('Create new Coach/Training');
  await press('Add later');
  await pickPhoto(person, 'Change photo');
  await field('Title*').fill('Headers and volleys');
  await press('Coach*, -');
  await page.getByRole('radio', { name: 'Maya Torres' }).click();
  await press('Save');
  await press('Coach Gender*, -');
  await press('Female');
  await press('Location 1, Location*');
  await page.getByPlaceholder('Enter the event location').fill('Elysian');
  await page
    .getByRole('button', { name: /^Elysian Park/ })
    .first()
    .click();
  await press('Next');
  await page.getByRole('radio', { name: '3 years' }).click();
  for (const choice of ['All ages', 'Forward', 'Agility']) await tick(person, choice);
  await press('Next');
  await field('Introduction*').fill('We practise what happens above the grass.');
  await press('Next');
  await expect(shown('CreateTrainingStep4')).toBeVisible();

  // Step 4 is open but not filled in. "Continue" has to come back to this step, and the way back
  // from it shows that the earlier answers are kept too.
  await restart();
  await expect(shown('ManageCoachingList')).toContainText('In ProgressHeaders and volleys');
  await press('Continue');
  await expect(shown('CreateTrainingStep4')).toBeVisible();
  await press('Back');
  await expect(field('Introduction*')).toHaveValue('We practise what happens above the grass.');
  await press('Back');
  await expect(page.getByRole('checkbox', { name: 'Forward' })).toBeChecked();
  await press('Back');
  await expect(field('Title*')).toHaveValue('Headers and volleys');
  // Waits for each screen before the next tap, which could otherwise hit the "Next" of the step
  // that is being left.
  for (const step of [2, 3, 4]) {
    await press('Next');
    await expect(shown(`CreateTrainingStep${step}`)).toBeVisible();
  }

  await pickPhoto(person, 'Add photos');
  await press('Next');
  await addPackage('Taster', '10');
  await press('Add another package');
  await addPackage('Full Hour', '12.50');
  await press('Remove Taster');
  // The second tap confirms the removal that the first one asked for. Only "Full Hour" remains.
  await press('Remove');
  await expect(packages).toHaveCount(1);
  await press('Publish');
  await expect(shown('CoachCreated')).toContainText('In progress');
  // Without a payout account the listing stays a draft: no request to create it has gone to the
  // server, although "Publish" was pressed.
  expect(hooks.calls(/^POST .*\/coaches$/)).toEqual([]);
  await press('Manage listings');
  await expect(shown('ManageCoachingList')).toContainText('In ProgressHeaders and volleys');

  // The account appears on the server while the draft waits. The restart makes the app load its
  // data anew.
  world.payoutAccounts = accounts;
  await restart();
  await press('Continue');
  await expect(shown('CreateTrainingStep5')).toContainText('Bank/Debit Card');
  // One step back and forward again ends on the review, where the package from before the restart
  // still has to be.
  await press('Back');
  await press('Next');
  await expect(packages).toHaveCount(1);
  await press('Publish');
  await expect(shown('CoachCreated')).toContainText('Published');
  await press('Ok');
  // The price was typed as 12.50 and is shown without the last zero.
  await expect(shown('CoachPage')).toContainText('PackageFull Hour$12.5/athleteBookCoaching');
});

test('a listing that is switched off leaves the players’ lists', async ({ person, other, hooks }) => {
  const group = (await hooks.world()).groups.find(({ id }) => id === EASTSIDE)?.name ?? '';
  const GRACE = 'Small groups with Grace';
  const openHomeTab = () => other.shown('HomeScreen').getByRole('tab', { name: 'Training' }).click();
  await other.openAs('parent@quorvel.test');
  await openHomeTab();
  // Has to be seen before the switch, or its absence later would prove nothing.
  await expect(other.shown('HomeScreen')).toContainText(GRACE);

  await person.openAs('organiser@quorvel.test');
  await openManageList(person, group);
  await person.press(`Manage and Edit ${GRACE}`);
  await person.page.getByRole('switch', { name: 'Active' }).click();
  await person.press('Back');
  await expect(person.shown('ManageCoachingList')).toContainText(`Inactive${GRACE}`);

  await other.page.reload();
  await openHomeTab();
  // Comes first on purpose: it waits until the list has loaded. On a list that is still empty, the
  // check for the missing name would pass at once.
  await expect(other.shown('HomeScreen')).toContainText('One-on-one with Marcus');
  await expect(other.shown('HomeScreen')).not.toContainText(GRACE);
  await openTrainings(other, group);
  // The group's own page has to leave the listing out as well, and has no other to show.
  await expect(other.shown('CoachingList')).toContainText('No Listings');
});
