/*
 * Four browser tests drive the app through a group's administration: join requests, anonymous
 * reviews, group e-mails and the schedule. Each signs in through openGroup, which opens the group
 * from the Groups tab, and then finds its way by the names and roles on the screen. Stored data is
 * changed or read through the world from hooks before the sign-in. Where two points of view are
 * needed, person and other are signed in side by side as different users.
 */
import { KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf, membersOf } from '@server/world/members';
import { EMemberStatus } from '@/foundation/enums';
import { expect, test } from './fixture';
import type { Person } from './person';

const GROUP = 'Silver Lake Sunday Kickers';

async function openGroup({ openAs, page, press }: Person, who: string, group = GROUP) {
  await openAs(`${who}@quorvel.test`);
  await page.getByTestId('tab-MyGroups').click();
  await press(group);
}

test('an admin accepts three join requests, and the counts follow', async ({ person, hooks }) => {
  const { page, press, shown, checkAccessibility } = person;
  const world = await hooks.world();
  // Two memberships are turned into requests before the sign-in, which with one more in the sample
  // data makes the 3 expected below. A membership that is not found is skipped without an error,
  // because the change then lands on a throwaway object; the count of 3 would be the first thing
  // to fail.
  for (const userId of [5, 6])
    Object.assign(membershipOf(world, KICKERS, memberIdOf(KICKERS, userId)) ?? {}, { status: EMemberStatus.Requested });
  const row = shown('GroupSettings').getByRole('button', { name: /^Join Requests/ });
  const accept = shown('JoinRequests').getByRole('button', { name: 'Accept' });

  await openGroup(person, 'organiser');
  await press('Group options');
  await press('Group Settings');
  await expect(row).toHaveText('Join Requests3');
  await row.click();
  await accept.first().click();
  await expect(page.getByRole('heading', { name: 'Join Requests (2)' })).toBeVisible();
  await press('Back');
  await expect(row).toHaveText('Join Requests2');

  await row.click();
  await accept.first().click();
  // A click on a locator fails when several buttons match, so the list has to shrink to one before
  // the last Accept.
  await expect(accept).toHaveCount(1);
  await accept.click();
  // A string has to match the whole text, so this also proves that no number is left, not even a
  // 0.
  await expect(row).toHaveText('Join Requests');
  await press('Privacy');
  await expect(page.getByRole('radio', { name: /^Closed/ })).toBeVisible();
  await checkAccessibility();
});

test('an anonymous review shows its stars to others, but not its author', async ({ person, other }) => {
  const { page, press, field, shown } = person;
  await openGroup(person, 'player');
  await press('Review');
  await press('Write a Review');
  await page.getByRole('switch', { name: 'Post as anonymous' }).click();
  await page.getByRole('radio', { name: '4 of 5 stars' }).click();
  await field('What do you want to talk about').fill('Good games, early start.');
  await press('Post');
  await expect(page.getByText('Review posted, thanks!')).toBeVisible();
  await press('See my review');
  await expect(page.getByRole('heading', { name: 'My reviews' })).toBeVisible();
  await expect(shown('MyReviews')).toContainText('Good games, early start.');

  await openGroup(other, 'organiser');
  await other.shown('GroupHome').getByRole('button', { name: GROUP }).first().click();
  // The general name stands where the author's would. Its parent element holds the text and the
  // stars of the same review, so both checks below are about one review.
  const review = other.shown('GroupPage').getByText('QUORVEL User').locator('..');
  await expect(review).toContainText('Good games, early start.');
  await expect(review.getByRole('img', { name: '4 of 5 stars' })).toBeVisible();
});

test('an admin writes to all members but one, and deletes the e-mail', async ({ person, hooks }) => {
  const { page, press, field, shown } = person;
  const recipients = membersOf(await hooks.world(), KICKERS).length - 1;
  // This is whatever e-mail tops the list at the moment of use. The same locator therefore sees
  // the new one arrive and, after its deletion, the older one move up again.
  const first = shown('EmailList')
    .getByRole('button', { name: /Recipients:/ })
    .first();

  await openGroup(person, 'organiser');
  await press('Send Email');
  await expect(first).toContainText('Two goals to carry');
  await press('Send Email');
  await field('Subject').fill('Rain on Sunday');
  await field('Message').fill('We play anyway.');
  // Going back with a filled form asks first. Cancel has to keep the subject and the text, because
  // the same draft is sent below.
  await page.goBack();
  await expect(page.getByText('Discard Changes?')).toBeVisible();
  await press('Cancel');
  await press('To: 0 recipients');
  await page.getByRole('checkbox', { name: 'All Members' }).click();
  await page.getByRole('checkbox', { name: 'Grace Kim' }).click();
  await press('Done');
  await press('Send');
  await expect(page.getByText('Success', { exact: true })).toBeVisible();
  await press('Ok');
  await expect(first).toContainText('Rain on Sunday');
  // Without exact, a shorter number would also match the start of a longer one, as 1 does in 13.
  await expect(first.getByText(`Recipients: ${recipients}`, { exact: true })).toBeVisible();

  await first.click();
  await expect(shown('EmailDetail')).toContainText('We play anyway.');
  await press('More');
  await press('Delete this email');
  await press('Ok');
  await expect(first).toContainText('Two goals to carry');
});

test('the schedule stands under months, offers "Create" to admins only, and keeps a private event off chat and board', async ({
  person,
  other,
}) => {
  const schedule = person.shown('GroupSchedule');
  const answers = schedule.getByRole('button', { name: /^(Going\?|Share) / });
  await openGroup(person, 'player');
  await person.press('Schedule');
  // A page that has not loaded has no "Create" either, so the events have to be there before its
  // absence means anything. The past event below is awaited for the same reason.
  await expect(answers.first()).toBeVisible();
  await expect(schedule.getByRole('heading', { name: /^\w+ \d{4}$/ }).first()).toBeVisible();
  await expect(person.page.getByRole('button', { name: 'Create', exact: true })).toHaveCount(0);
  await schedule.getByRole('tab', { name: 'Past' }).click();
  await expect(schedule.getByText('Sunday 7-a-side').first()).toBeVisible();
  await expect(answers).toHaveCount(0);

  await openGroup(other, 'coach', 'Reed Soccer Training');
  await other.press('Schedule');
  const lesson = other
    .shown('GroupSchedule')
    .getByRole('button', { name: /^Shooting, one on one/ })
    .first()
    .locator('..');
  await expect(lesson).toBeVisible();
  await expect(other.page.getByRole('button', { name: 'Create', exact: true })).toBeEnabled();
  await lesson.getByRole('button', { name: 'Share' }).click();
  // The pattern would also find an entry that starts with "Share to". As the array must match in
  // number and order, one such entry would make three and fail the test.
  await expect(other.page.getByRole('dialog').getByRole('button', { name: /^(Share to|Copy|More)/ })).toHaveText([
    'Copy Link',
    'More',
  ]);
});
