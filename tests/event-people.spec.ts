/*
 * Follows a private event from its creation to its first comment, all by one admin in one go. Each
 * part builds on the one before: the invitees chosen first are the people whose answers are
 * listed, and the guest whose name is read there is answered for later.
 */
import { beginEvent, button, choosePlace } from './event-steps';
import { expect, test } from './fixture';

test('an admin invites to a new private event, answers for a guest and comments', async ({ person }) => {
  const { page, field, press, shown } = person;
  await beginEvent(person, /^Private Event/);
  await field('Title*').fill('Keepers only');
  await choosePlace(person);
  await field('Location Details* (ex. Field #1)').fill('Gate 2');
  await press('Create');

  await expect(page.getByRole('heading', { name: 'Select the invitees' })).toBeVisible();
  const own = page.getByRole('checkbox', { name: 'Maya Torres' });
  await expect(own).toBeChecked();
  await expect(own).toBeDisabled();
  // Looked up anew on each use: once the first box is ticked, `first()` is the next person. The
  // name has to be read before that, and the tap and the key choose two different people.
  const free = shown('InviteMembers').getByRole('checkbox', { checked: false });
  const guest = await free.first().getAttribute('aria-label');
  await free.first().click();
  await free.first().press('Space');
  await press('Done');
  // The admin, who can't be unticked, and the two guests.
  await expect(shown('EventPage')).toContainText('∙ 3 Invited');

  await button(person, 'Show the participants').press('Enter');
  await page.getByRole('tab', { name: 'Not replied (3)' }).click();
  await press(`Options for ${guest}`);
  await press('Change status to Going');
  await page.getByRole('tab', { name: 'Going (1)', exact: true }).click();
  await expect(button(person, `Options for ${guest}`)).toBeVisible();
  await press('Back');

  await press('Add Comment');
  await expect(field('Add a comment')).toBeFocused();
  await field('Add a comment').fill('Bring your gloves.');
  await press('Reply');
  await press('Like this comment');
  // The 1 after "Just now" is the count of likes.
  await expect(shown('EventComment').getByTestId('event-comment')).toContainText(/Bring your gloves\.Just now1/);
  await press('Back');
  await expect(shown('EventPage')).toContainText('Comments (1)');
});
