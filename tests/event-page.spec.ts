/*
 * Answers an event from its own page in each way that a member, an outsider or an admin can meet:
 * paid with guests, by joining first, on a waitlist, and with a score afterwards. Each test first
 * cuts the world down to one event, then adjusts that stored object before the app loads it. As
 * the server runs in the same process, the tests read payments and answers directly from `world`,
 * and compare them with what the page says.
 */
import { customerOf, DECLINED } from '@server/world/cards';
import { answersTo, peopleGoing, type StoredEvent } from '@server/world/events';
import { PLAYER } from '@server/world/people';
import type { World } from '@server/world/world';
import { expect, test } from './fixture';

/** Leaves one event of that title, next week's, which the player has neither answered nor paid. */
function keepOnly(world: World, title: string): StoredEvent {
  const event = world.events.findLast((one) => one.title === title);
  if (!event) throw new Error(`There is no event "${title}".`);
  world.events = [event];
  // Only the player's answers go. Those of others stay, so the event keeps its participants and
  // their number.
  world.rsvps = world.rsvps.filter(({ userId }) => userId !== PLAYER);
  world.payments = [];
  // This is the stored object itself, not a copy, so what a test sets on it is what the server
  // has.
  return event;
}

test('a member brings two guests to a paid event: one card is declined, the other pays', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const world = await hooks.world();
  const event = keepOnly(world, 'After-work pickup');
  // In cents: 1000 and a fee of 120 on top make $11.20 a head. For the player and two guests that
  // is 3 × 1120 = 3360, or $33.60.
  event.product = { price: 1000, fee: 120, cash: 1000, isPlusFee: true };
  event.options.guests = 2;
  // The card that is going to be declined is the default, so the first "Confirm" uses it without a
  // choice.
  customerOf(world, PLAYER).defaultSourceId = `card_${PLAYER}_0341`;
  // Counted before the player answers, so the page has to show `heads` first and `heads + 3` after
  // the payment.
  const heads = peopleGoing(answersTo(world, event.id));
  const eventPage = shown('EventPage');
  const sheet = page.getByRole('dialog', { name: 'Confirm your RSVP' });

  await openAs('player@quorvel.test');
  await press('Going? After-work pickup');
  await expect(eventPage.getByText(`Participants (${heads})`)).toBeVisible();
  // The second tap comes where the sheet has its "Confirm".
  await page.getByRole('button', { name: 'Going?' }).dblclick();
  await press('Add a guest');
  await press('Add a guest');
  await expect(sheet.getByText('Total $11.20 * (3 players)')).toBeVisible();
  await expect(sheet.getByText('$33.60')).toBeVisible();

  await press('Confirm');
  await expect(page.getByRole('alertdialog', { name: 'Error' })).toContainText(DECLINED);
  // A refusal closes the sheet, which is why the second attempt starts from "Going?" again.
  await expect(sheet).toBeHidden();
  await press('OK');

  await press('Going?');
  // The guests are not added a second time. They have to be kept from the first attempt, as "2
  // guests" and the amount of 3360 show.
  await press('Payment method: ****0341');
  await shown('ChoosePayment').getByText('4242').click();
  await expect(sheet.getByText('****4242')).toBeVisible();
  await press('Confirm');
  await expect(eventPage.getByText('You are going.')).toBeVisible();
  await expect(eventPage.getByText('2 guests', { exact: true })).toBeVisible();
  await expect(eventPage.getByText(`Participants (${heads + 3})`)).toBeVisible();
  // The declined attempt may not count as paid: exactly one entry has this status.
  expect(world.payments.filter(({ status }) => status === 'Paid')).toMatchObject([{ amount: 3360 }]);

  // The browser tells the app of the scroll when the next screen is open already.
  await page.getByRole('button', { name: 'Add Comment' }).evaluate(async (button: HTMLElement) => {
    button.scrollIntoView();
    // Scroll and tap run inside the page with a single frame between them, closer together than
    // two separate steps of the test would be.
    await new Promise(requestAnimationFrame);
    button.click();
  });
  await press('Back');
  await expect(eventPage.getByText(event.title)).toHaveCount(2);
});

test('somebody from outside joins the group on the way to an answer', async ({ page, openAs, shown, press, hooks }) => {
  const world = await hooks.world();
  keepOnly(world, 'Sunrise trail run');

  await openAs('player@quorvel.test');
  await shown('HomeScreen').getByText('Sunrise trail run').click();
  await shown('EventPage').waitFor();
  await press('Going?');
  await expect(page.getByRole('heading', { name: 'Join this group' })).toBeVisible();
  // Joining leads on to the answer by itself, without another tap on "Going?".
  await press('Join and Next');
  await press('Confirm');
  await expect(page.getByText('You are going.')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();

  await press('Close');
  await page.getByTestId('tab-MyGroups').click();
  // The group is now among the player's own, so the membership outlasts the answer.
  await expect(shown('SelectGroupList').getByText('Griffith Park Runners')).toBeVisible();
});

test('one tap puts a member on the waitlist of a full event', async ({ page, openAs, press, hooks }) => {
  const world = await hooks.world();
  const event = keepOnly(world, 'After-work pickup');
  // The limit is set to the number already going: with 7 going it is 7, and there is no place
  // left.
  event.options.participantLimit = peopleGoing(answersTo(world, event.id));

  await openAs('player@quorvel.test');
  await press('Going? After-work pickup');
  await press('Waitlist');
  await expect(page.getByText('You are on the waitlist.')).toBeVisible();
  // `keepOnly` has emptied the list, so anything in it would come from this tap. The event has a
  // fee, but waiting costs nothing.
  expect(world.payments).toEqual([]);
});

test('an admin enters the result of a game', async ({ openAs, shown, field, press, hooks }) => {
  const game = keepOnly(await hooks.world(), 'Alhambra Rangers');
  const eventPage = shown('EventPage');

  await openAs('organiser@quorvel.test');
  await shown('HomeScreen').getByText('Alhambra Rangers').click();
  await press('More');
  await press('Update Score');
  // The two fields go by the names of the teams.
  await field('Eastside United U12').fill('2');
  await field('Alhambra Rangers').fill('1');
  // Meanwhile the game has ended.
  Object.assign(game.schedule, { onStart: '2020-11-08T18:00:00', onEnd: '2020-11-08T20:00:00' });
  await press('Update');

  // "FT" appears because the end of the game now lies in the past, though the form was opened
  // before that.
  await expect(eventPage.getByText('FT', { exact: true })).toBeVisible();
  // The higher score is red and the lower one grey, so the colours tell the winner.
  await expect(eventPage.getByText('2', { exact: true })).toHaveCSS('color', 'rgb(251, 10, 18)');
  await expect(eventPage.getByText('1', { exact: true })).toHaveCSS('color', 'rgb(146, 146, 146)');
});
