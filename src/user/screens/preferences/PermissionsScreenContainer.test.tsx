// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { ESubscriberType, ETopicType } from '@/foundation/enums';
import { open, openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';
import { showsOn } from '../../testing/switches';

const TIMED_OUT = 'Oops, Connection timed out.';

beforeEach(async () => {
  await resetTestData();
  await openAppAs('player');
});

// The user turns Player off and three switches on while another phone stores a further topic. The
// save must apply only the user's own changes, so the topic added elsewhere survives although this
// screen never showed it.
test('what is stored shows, and a save changes what the user has changed', async () => {
  const world = await testServer.world();
  const { Player } = ESubscriberType;
  const topics = [ETopicType.Adult_TeamsAndClubs];
  // Player is stored twice on purpose: one press has to remove both copies.
  world.subscriptions.push({ userId: 2, subscribers: [Player, Player], topics, state: false });
  await open('Permissions');
  await showsOn('Player', 'Teams & Clubs');
  expect(screen.getByRole('button', { name: 'Save' }).getAttribute('aria-disabled')).toBe('true');

  for (const name of ['Player', 'Manager / Coaching Staff', 'Parent / Guardian', 'New Group Suggestion'])
    await press(name);
  // Another phone of the user saves meanwhile.
  topics.push(ETopicType.Adult_PickupsAndEvents);
  // Going back with unsaved changes asks first; Cancel stays on the page with the choice intact.
  await press('Back');
  await press('Cancel');
  await press('Save');
  await standsOn('HomeScreen');
  // Both lists come out in the fixed sending order, not the order of the presses, and `state` has
  // turned from false to true.
  expect(world.subscriptions).toEqual([
    {
      userId: 2,
      subscribers: ['ParentAndGuardian', 'CoachingStaffAndClubManager'],
      topics: ['Adult_NewGroupSuggestion', 'Adult_PickupsAndEvents', 'Adult_TeamsAndClubs'],
      state: true,
    },
  ]);
});

// Dismiss repeats the failed read. Nothing is stored for this user, so that read gets a 404 and
// its single retry gets another: 503, 404, 404.
test('a failed read can be repeated; a 404 is retried once and then shows everything off', async () => {
  testServer.fail('/subscriptions', 503);
  await open('Permissions');
  await screen.findByText(TIMED_OUT);
  await press('Dismiss');
  await showsOn();
  expect(testServer.calls('/subscriptions').map(({ status }) => status)).toEqual([503, 404, 404]);
});

test('a failed save leads to the settings, and the choice is still there to be saved', async () => {
  testServer.fail(/PUT .*\/subscriptions/);
  await open('Permissions');
  await press('Player');
  await press('Save');
  await screen.findByText(TIMED_OUT);
  await press('Dismiss');
  await standsOn('Settings');
  // The page kept its edited list under the settings, so Player is still on without a new press.
  await press('Back');
  await showsOn('Player');
  await press('Save');
  await standsOn('HomeScreen');
  expect((await testServer.world()).subscriptions).toMatchObject([{ subscribers: ['Player'] }]);
});
