/*
 * Edits and creates events as people who may or may not change them. The first two tests start
 * from the shared steps for a new event and fill in its form, checking when it can be sent on. The
 * last one opens the same stored event as two different admins, so its two halves depend on their
 * order. The whole file runs with the device in Berlin, so a time that is converted wrongly shows
 * up as another hour.
 */
import { KICKERS } from '@server/world/groups';
import { memberIdOf } from '@server/world/members';
import { PLAYER } from '@server/world/people';
import { ERole } from '@/foundation/enums';
import { beginEvent, button, choosePlace } from './event-steps';
import { expect, test } from './fixture';
import type { Person } from './person';

// The events take place in Los Angeles.
test.use({ timezoneId: 'Europe/Berlin' });

/**
 * Starts from an open event page and returns once the form is there, so callers can fill it in at
 * once.
 */
async function openEditor({ press, shown }: Person) {
  await press('More');
  await press('Edit');
  await expect(shown('EditEvent')).toBeVisible();
}

test('a game at 18:00 stays at 18:00 through an edit, on a device in another zone', async ({ person }) => {
  const { field, press, shown } = person;
  await beginEvent(person, /^Game/);
  // The second tap comes where the form has the row of the end by then.
  await button(person, 'Add End Date And Time').dblclick();
  await field('Opponent Name*').fill('Rovers');
  // The button stays disabled until opponent, place and location details are all there. It is
  // checked after each of the first two, and pressed after the third.
  await expect(button(person, 'Create')).toBeDisabled();
  await choosePlace(person);
  await expect(button(person, 'Create')).toBeDisabled();
  await field('Location Details* (ex. Field #1)').fill('Gate 2');
  await press('Create');
  // The device is mostly nine hours ahead, where 18:00 in Los Angeles is 03:00 on the next day.
  // Both PST and PDT are accepted, as the season depends on the day of the run.
  await expect(shown('EventPage')).toContainText(/6 PM - 8 PM \(P[SD]T\)/);

  await openEditor(person);
  await field('Location Details*').fill('Gate 5');
  await press('Save');
  await expect(shown('EventPage')).toContainText('Gate 5');
  // Only the location was edited, but the form sends the event through a save, which must not
  // shift its hours.
  await expect(shown('EventPage')).toContainText(/6 PM - 8 PM \(P[SD]T\)/);
});

test('a public event needs a photo, a sport and a kind, and is offered for sharing', async ({ person }) => {
  const { page, field, press, shown } = person;
  await beginEvent(person, /^Public Event/);
  await field('Title*').fill('Night game');
  await choosePlace(person);
  await field('Location Details* (ex. Field #1)').fill('Gate 2');
  await field('Description*').fill('Under the lights, with music.');
  await press('Next');
  // The missing photo is reported on "Next", and the alert has to be closed before the form can be
  // used again.
  await expect(page.getByRole('alertdialog')).toContainText('Please upload an event photo');
  await page.getByRole('alertdialog').getByRole('button').click();

  await press('Upload Photo');
  await press('Choose a theme');
  await button(person, 'Photo 1').first().click();
  await press('Next');

  await press('Sport type*, -');
  await page.getByRole('radio', { name: 'Soccer', exact: true }).click();
  await press('Done');
  // A sport alone is not enough; the kind of event is still missing.
  await expect(button(person, 'Create')).toBeDisabled();
  await press('Event Type*, -');
  await press('Pickup');
  await press('Create');
  await expect(page.getByText('Let people in your community know about your event.')).toBeVisible();
  await expect(shown('EventPage')).toContainText('Night game');
});

test("a fee is its creator's to change, and only until somebody is going", async ({ person, other, hooks }) => {
  const { memberships } = await hooks.world();
  const playerId = memberIdOf(KICKERS, PLAYER);
  // Makes the player an admin of the group in the server's data, before the app is opened as them.
  // They may then edit the event without being its creator.
  memberships.find(({ groupId, memberId }) => groupId === KICKERS && memberId === playerId)?.roles.push(ERole.Admin);

  const openPickup = async (admin: Person, email: string) => {
    await admin.openAs(email);
    // Next week's: this week's may have begun.
    await button(admin, /^After-work pickup/)
      .last()
      .click();
    await openEditor(admin);
  };
  // Tapping the fee brings up the reason instead of a way to change it. "Ok" closes it, so that
  // the rest of the form can be used.
  const isRefused = async (admin: Person, reason: string) => {
    await button(admin, /^Registration Fee,/).click();
    await expect(admin.page.getByText(reason)).toBeVisible();
    await admin.press('Ok');
  };

  await openPickup(other, 'player@quorvel.test');
  await isRefused(other, 'You are not the creator.');
  // The new title still begins with "After-work pickup", so the pattern in `openPickup` finds the
  // event again for the organiser.
  await other.field('Event Title*').fill('After-work pickup, indoors');
  await other.press('Save');
  await expect(other.shown('EventPage')).toContainText('indoors');
  await openEditor(other);
  // Asked again after the save: an edit by another admin must not make that admin the creator.
  await isRefused(other, 'You are not the creator.');

  await openPickup(person, 'organiser@quorvel.test');
  // The organiser gets past the question of the creator, and is stopped by the people who are
  // going.
  await isRefused(person, 'Fee cannot be changed when there are participants.');
});
