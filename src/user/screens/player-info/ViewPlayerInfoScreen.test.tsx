// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { EASTSIDE } from '@server/world/groups';
import { PARENT, PLAYER } from '@server/world/people';
import type { StoredUser } from '@server/world/users';
import { act, screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { APP_FORCE_REFRESH_END, APP_FORCE_REFRESH_START } from '@/foundation/common/actions';
import { EUserLocation } from '@/foundation/enums';
import { navigationRef } from '@/foundation/navigation/router';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { action } from '@/foundation/store/actions';
import { open, openAppAs, press, resetTestData } from '@/shell/testing/open-app';

/**
 * The membership of the player who signs in below, so opening it leads to that user's own page.
 */
const LEO_IN_KICKERS = { groupId: 101, memberId: 5102 };
const MEMBER = '/groups/101/members/5102';
/**
 * The `$` keeps the pattern to the user itself and lets longer paths pass.
 */
const DANA = /^GET .*\/users\/3$/;

const titled = (title: string) => waitFor(() => expect(navigationRef.getCurrentOptions()).toMatchObject({ title }));
/**
 * Waits for the caption and reads the element after it, so it depends on `Detail` rendering the
 * caption directly before its text.
 */
const detail = async (caption: string) => (await screen.findByText(caption)).nextSibling?.textContent;

/**
 * Changes the stored user in place. Call it before opening the page, unless the test is about a
 * refresh.
 */
async function changeDana(change: Partial<StoredUser>) {
  Object.assign((await testServer.world()).users.find(({ id }) => id === PARENT) ?? {}, change);
}

beforeEach(resetTestData);

test('tells where and when somebody was born', async () => {
  await changeDana({
    dateOfBirth: '1983-03-05T00:00:00',
    locations: [
      { ...DEFAULT_PLACE_DATA, address: 'Waco, TX', locationType: EUserLocation.LivesIn },
      { ...DEFAULT_PLACE_DATA, address: 'Austin, TX', locationType: EUserLocation.BirthPlace },
    ],
  });
  await openAppAs('player');
  await open('ViewPlayerInfo', { userId: PARENT });
  expect([await detail('Birth Place'), await detail('Born')]).toEqual(['Austin, TX', '1983-03-05']);
  // `getByText` throws when nothing matches, so this line checks that the home address is shown
  // too.
  screen.getByText('Waco, TX');
});

// Both dates stand for "not given", and the page must not print either of them.
test.each(['0001-01-01T00:00:00', '1970-01-01T00:00:00'])('%s is no birthday', async (dateOfBirth) => {
  await changeDana({ dateOfBirth });
  await openAppAs('player');
  await open('ViewPlayerInfo', { userId: PARENT });
  expect([await detail('Birth Place'), await detail('Born')]).toEqual(['-', '-']);
});

// In the last case the two ids name different people. The title "Leo Park" shows that the
// membership wins over the `userId`.
test.each([
  ['a text', { userId: String(PLAYER) }],
  ['a membership', LEO_IN_KICKERS],
  ['a membership before another id', { ...LEO_IN_KICKERS, userId: PARENT }],
])('knows the user by %s', async (_name, who) => {
  await openAppAs('player');
  await open('ViewPlayerInfo', who);
  await screen.findByRole('button', { name: 'Edit Profile' });
  await titled('Leo Park');
});

test.each([
  ['somebody else', 'organiser', 1],
  ['the parent', 'parent', 0],
])('a child has a page of its own, from which %s can write to the parent or not', async (_who, reader, buttons) => {
  const theo = (await testServer.world()).members.find(({ firstName }) => firstName === 'Theo');
  await openAppAs(reader);
  await open('ViewPlayerInfo', { groupId: EASTSIDE, memberId: theo?.id });
  await titled('Theo Whitfield');
  // `queryAllByRole` returns an empty list instead of throwing, so the same line can expect one
  // button or none.
  expect(screen.queryAllByRole('button', { name: 'Send Message' })).toHaveLength(buttons);
  expect(screen.queryByRole('button', { name: 'Edit Profile' })).toBeNull();
});

test('the id stands in for a membership that cannot be read', async () => {
  await openAppAs('player');
  // Only the membership fails. The `userId`, which lost to it above, now decides, and the title is
  // Dana's.
  testServer.fail(MEMBER);
  await open('ViewPlayerInfo', { ...LEO_IN_KICKERS, userId: PARENT });
  await titled('Dana Whitfield');
});

test('a member without an account has no page', async () => {
  await openAppAs('player');
  // The membership can be read but names no user, which is an answer of its own and not a failure
  // to try again.
  testServer.answer(MEMBER, { id: LEO_IN_KICKERS.memberId, userId: null });
  await open('ViewPlayerInfo', LEO_IN_KICKERS);
  await screen.findByText('This player has no profile.');
});

test.each([
  ['user', DANA, { userId: PARENT }, 'Dana Whitfield'],
  ['membership', MEMBER, LEO_IN_KICKERS, 'Leo Park'],
])('a %s that cannot be read can be asked for again', async (_name, call, who, name) => {
  await openAppAs('player');
  testServer.fail(call);
  await open('ViewPlayerInfo', who);
  await press('Try again');
  await titled(name);
});

test('follows a refresh of the app, and stays when that fails', async () => {
  const { store } = await openAppAs('player');
  await open('ViewPlayerInfo', { userId: PARENT });
  await titled('Dana Whitfield');

  // Changed behind the open page, so the new name can appear only if the page reads the user
  // again.
  await changeDana({ lastName: 'Stone' });
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await titled('Dana Stone');

  testServer.fail(DANA);
  // The first refresh was started but not ended, so the test ends it before starting the second.
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_END)));
  act(() => void store.dispatch(action(APP_FORCE_REFRESH_START)));
  await screen.findByText('The page could not be refreshed.');
  // The old page must still be there beside the message; a page replaced by an error would have
  // lost this button.
  screen.getByRole('button', { name: 'Send Message' });
});
