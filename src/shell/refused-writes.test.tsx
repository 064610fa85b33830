// @vitest-environment happy-dom
import { leaveGroup } from '@server/api/members/membership-changes';
import { testServer } from '@server/testing/server';
import { KICKERS } from '@server/world/groups';
import { memberIdOf, membershipOf } from '@server/world/members';
import { ORGANISER } from '@server/world/people';
import type { World } from '@server/world/world';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { ERole } from '@/foundation/enums';
import {
  back,
  field,
  isEnabled,
  open,
  openAppAs,
  press,
  resetTestData,
  sees,
  seesNo,
  standsOn,
  type,
} from './testing/open-app';

const REFUSED = "You don't have authority to do this.";
const MAYA = memberIdOf(KICKERS, ORGANISER);

let world: World;

// The world is read after the reset, so that it is the one the app then works with. Each test
// starts on the group's page.
beforeEach(async () => {
  await resetTestData();
  world = await testServer.world();
  await openAppAs('organiser');
  await open('SelectGroupList');
  await press('Silver Lake Sunday Kickers');
  await sees('14 Members');
});

/**
 * Takes the role away at the server only. The app still treats the organiser as an admin, so its
 * buttons stay until a refused request tells it otherwise.
 */
function loseRole() {
  const own = membershipOf(world, KICKERS, MAYA);
  if (own) own.roles = own.roles.filter((role) => role !== ERole.Admin && role !== ERole.Owner);
}

async function isRefused() {
  await sees(REFUSED);
  await press('Ok');
  await seesNo(REFUSED);
}

/**
 * Gives an empty list where no button matches, so that a test can assert its absence.
 */
const buttons = (name: string | RegExp) => screen.queryAllByRole('button', { name });

test('who is no admin any more is not offered to make others one', async () => {
  await press('14 Members');
  await press('Options for Leo Park');
  loseRole();
  await press('Make Admin');
  await press('Make admin');
  await isRefused();
  await seesNo('Add');
  await press('Options for Leo Park');
  // Seeing this entry first proves that the menu is open, so the empty list below can't come from
  // a menu that is still to be drawn.
  await sees('Send Message');
  expect(buttons(/^(Make|Remove)/)).toEqual([]);
});

test('who is no admin any more lets nobody into the group', async () => {
  await open('JoinRequests', { groupId: KICKERS });
  await sees('Zoe Katz');
  loseRole();
  await press('Accept Zoe Katz');
  await isRefused();
  expect(isEnabled('Accept Zoe Katz')).toBe(false);
});

test('an e-mail that is refused keeps its text, and the way to it is closed', async () => {
  await press('Send Email');
  // The first press leads from the group's page to EmailList, the second from there to the e-mail
  // itself. The way back below passes the same two pages, and both must have lost the button.
  await press('Send Email');
  await press(/^To:/);
  await press('Leo Park');
  await press('Done');
  await standsOn('ComposeEmail');
  await type('Subject', 'Rain');
  await type('Message', 'We play anyway.');
  loseRole();
  await press('Send');
  await isRefused();
  expect(field('Message').value).toBe('We play anyway.');
  await press('Back');
  await press('Discard');
  await standsOn('EmailList');
  await sees('This is no longer available.');
  expect(buttons('Send Email')).toEqual([]);
  await back();
  await sees('Subgroups');
  expect(buttons('Send Email')).toEqual([]);
});

test("a group's settings are closed to who is no admin any more", async () => {
  await open('GroupSettings');
  await press('Privacy');
  await press(/^Closed/);
  // The role is lost only after a choice was made, so the refusal meets a form with a change in
  // it, and leaving that form still asks.
  loseRole();
  await press('Save');
  await isRefused();
  await press('Back');
  await press('Discard');
  await standsOn('GroupSettings');
  await sees('This is no longer available.');
});

test('a member whom the back end lets nobody change keeps what was typed', async () => {
  await press('14 Members');
  await press('Leo Park');
  await press('Edit');
  await type(/^First/, 'Leon');
  loseRole();
  await press('Save');
  await isRefused();
  expect(field(/^First/).value).toBe('Leon');
  // The typed name stays, but it can't be sent a second time.
  expect(isEnabled('Save')).toBe(false);
  expect(buttons(/^(Remove this|Add Family)/)).toEqual([]);
});

test('who was removed from the group reads that next', async () => {
  await press('14 Members');
  await press('Options for Leo Park');
  await press('Make Admin');
  // Leaving while the confirmation is open brings the same refusal as a lost role; only afterwards
  // does the page tell the two apart.
  leaveGroup(world, KICKERS, MAYA);
  await press('Make admin');
  await isRefused();
  await sees('You are no longer in this group.');
});
