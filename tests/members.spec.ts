/*
 * Three browser tests work on a group's people as its organiser: making admins and adding members
 * by hand, giving a member a guardian and removing it, and filling a new subgroup. They all enter
 * through openFromMenu, which signs in and walks to an entry of the group's Menu tab. Only the
 * first prepares data, changing the owner in the server's world before that sign-in.
 */
import { KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import { ERole } from '@/foundation/enums';
import { expect, test } from './fixture';
import type { Person } from './person';

const SAM = 8;
const KICKERS_NAME = 'Silver Lake Sunday Kickers';

/** As the organiser, by the Groups tab to an entry of a group's menu. */
async function openFromMenu({ page, openAs, shown, press }: Person, group: string, entry: string) {
  await openAs('organiser@quorvel.test');
  await page.getByTestId('tab-MyGroups').click();
  await press(group);
  await shown('GroupHome').getByRole('tab', { name: 'Menu' }).click();
  await press(entry);
}

test('an admin finds a member and makes him an admin, and adds another by hand', async ({
  person,
  page,
  shown,
  field,
  press,
  hooks,
}) => {
  // The owner's own sheet offers no removal, so the group gets another owner.
  const world = await hooks.world();
  // Replaces the whole list of roles rather than adding to it, so the new owner is given Admin as
  // well. Both calls come before the sign-in, so the app reads the changed roles.
  const setRoles = (userId: number, roles: ERole[]) =>
    Object.assign(membershipOf(world, KICKERS, memberIdOf(KICKERS, userId)) ?? {}, { roles });
  setRoles(ORGANISER, [ERole.Admin]);
  setRoles(SAM, [ERole.Owner, ERole.Admin]);

  await openFromMenu(person, KICKERS_NAME, 'Members');
  const list = shown('ManageGroupMembers');
  await field('Search').fill('leo');
  await expect(list.getByRole('button', { name: /^Options for/ })).toHaveCount(1);
  await press('Options for Leo Park');
  await press('Make Admin');
  await press('Make admin');
  await list.getByRole('tab', { name: 'Admins' }).click();
  // "leo" is still in the search field, yet all three are expected: this tab is not narrowed by
  // it. The owner stands first.
  await expect(list.getByText(/^(Sam Okafor|Maya Torres|Leo Park)$/)).toHaveText([
    'Sam Okafor',
    'Maya Torres',
    'Leo Park',
  ]);
  await press('Options for Sam Okafor');
  await press('Remove as Admin');
  await expect(page.getByText("This is a group owner. You can't change or remove owner's status.")).toBeVisible();
  await press('Ok');

  await list.getByRole('tab', { name: 'All Members' }).click();
  // The old search has to go, or the new member, whose name has no "leo" in it, would not show in
  // the list.
  await field('Search').fill('');
  await press('Add');
  await press('Add Member Manually');
  await field('First Name*').fill('Abby');
  await field('Last Name*').fill('Stone');
  await press('Add');
  // An invitation needs an address, so the form is refused without one. Once the switch is turned
  // off, the same entries go through.
  await expect(page.getByText(/^Please add email address to send inviation/)).toBeVisible();
  await press('Ok');
  await page.getByRole('switch', { name: 'Send Invitation' }).click();
  await press('Add');
  await expect(list.getByText('Abby Stone')).toBeVisible();
});

test("a member's page takes a guardian and gives it up again, and leads to the private chat", async ({
  person,
  page,
  shown,
  field,
  press,
}) => {
  await openFromMenu(person, KICKERS_NAME, 'Members');
  const list = shown('ManageGroupMembers');
  const profile = shown('MemberProfile');
  // This row is the signed-in organiser's own: its page offers editing, but no message to oneself.
  await list.getByText('Maya Torres').click();
  await expect(profile.getByRole('button', { name: 'Edit Profile' })).toBeVisible();
  await expect(profile.getByRole('button', { name: 'Send Message' })).toBeHidden();
  await press('Back');

  await list.getByText('Leo Park').click();
  await press('Add Family/Guardian');
  await field('First Name*').fill('Sun');
  await field('Last Name*').fill('Park');
  await field('Email Address*').fill('sun@example.com');
  await field('Phone Number').fill('213 555 0142');
  await press('Add');
  await expect(profile.getByRole('button', { name: 'Call Sun Park' })).toBeVisible();

  const DELETE = 'Delete this family/guardian member';
  const editor = shown('EditMember');
  await press('Edit');
  await editor.getByRole('button', { name: 'Leo Park' }).click();
  // The member himself cannot be deleted here, so the button is disabled until the guardian is
  // chosen.
  await expect(page.getByRole('button', { name: DELETE })).toBeDisabled();
  await press('Back');
  await editor.getByRole('button', { name: 'Sun Park' }).click();
  await press(DELETE);
  await press('Delete');
  await expect(editor.getByRole('button', { name: / Park$/ })).toHaveText([/Leo Park/]);
  await press('Back');
  // The page shows the member's name twice. With the guardian still there, a third match would
  // break the comparison.
  await expect(profile.getByText(/ Park$/)).toHaveText(['Leo Park', 'Leo Park']);

  await press('Send Message');
  await expect(shown('Channel')).toBeVisible();
  await expect(field('Write a message')).toBeVisible();
});

test('an admin creates a subgroup and gives it a first member', async ({ person, page, shown, field, press }) => {
  await openFromMenu(person, 'Eastside United', 'Subgroups');
  await press('Add Subgroup');
  await field('Subgroup Name').fill('Eastside Comets');
  await press('Choose Privacy*');
  await page.getByRole('radio', { name: /^Private/ }).click();
  await press('Age*, -');
  await page.getByRole('radio', { name: '(U10)' }).click();
  await press('Done');
  // The four digits are left open, so a text such as "2015 (U10)" passes whatever year the app
  // works out.
  await expect(shown('CreateSubGroup').getByText(/^\d{4} \(U10\)$/)).toBeVisible();
  await press('Create');

  const dana = shown('AddSubGroupMembers').getByRole('group', { name: 'Dana Whitfield' });
  await press('Add Dana Whitfield');
  // "Added" is awaited before Done, so that the test does not leave the screen while the member is
  // still being added.
  await expect(dana.getByText('Added')).toBeVisible();
  await press('Done');
  await expect(shown('GroupHome')).toBeVisible();
  await press('Subgroups');
  await expect(shown('SubGroupList').getByText('Eastside Comets')).toBeVisible();
});
