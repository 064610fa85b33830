// @vitest-environment happy-dom
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { getCurrentSignupStage, SignupStage, setCurrentSignupStage } from '@/foundation/storage/signup-stage';
import { openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';

// The stage is stored after the reset and before the app opens, so that the start finds it and
// leads to the role question.
beforeEach(async () => {
  await resetTestData();
  await setCurrentSignupStage(SignupStage.Role);
  await openAppAs('player');
  await standsOn('SelectRole');
});

// Each row holds the buttons in the order of pressing, the screen reached and the stage stored by
// then. null means that the sign-up has ended; `role` means it is still open.
test.each([
  [[/^Admin/, 'Create a group or team'], 'CreateGroupStepOne', null],
  [[/^Members/, 'Search my team or group', 'Done'], 'HomeScreen', null],
  [[/^Members/, 'Join new groups near me'], 'RecommendedGroups', 'role'],
  [['Take me to home screen'], 'RecommendedGroups', 'role'],
] as const)('in the sign-up, %s leads to %s', async (buttons, route, stage) => {
  for (const name of buttons) await press(name);
  await standsOn(route);
  expect(await getCurrentSignupStage()).toBe(stage);
});

test('the local server has the pictures that the pages show', async () => {
  await press(/^Admin/);
  await screen.findByText('Teams, Clubs & Casual Groups');
  // Addresses are gathered page by page, and the set drops those seen twice.
  const addresses = new Set([...document.querySelectorAll('img')].map(({ src }) => src));
  await press('Back');
  await press(/^Members/);
  await screen.findByText('Team or group member');
  for (const { src } of document.querySelectorAll('img')) addresses.add(src);

  const pictures = [...addresses].filter((address) => address.includes('/imageasset/'));
  const replies = await Promise.all(pictures.map((address) => fetch(address)));
  // Four pictures: the two badges on the cards, and one banner each for organisers and members.
  expect(replies.map(({ headers }) => headers.get('Content-Type'))).toEqual(Array(4).fill('image/png'));
});
