// @vitest-environment happy-dom
import { within } from '@testing-library/react';
import { beforeEach, test } from 'vitest';
import { open, openAppAs, press, resetTestData, sees, standsOn } from '@/shell/testing/open-app';

// The data is reset before the app starts, so that the app never reads what an earlier test left
// behind.
beforeEach(async () => {
  await resetTestData();
  await openAppAs('player');
});

test.each([
  [/Search for the name/, 'Search'],
  [/News of your games/, 'Notifications'],
] as const)('the step %s leads to %s, above the tabs or in them', async (paragraph, route) => {
  await open('TipsForOrganizer');
  // The steps all use the same word as their link, so the link is looked up inside the paragraph
  // that was found.
  await press(within(await sees(paragraph)).getByRole('link'));
  await standsOn(route);
});

test.each([
  ['Start now', 'CreateGroupStepOne'],
  ['Back to Home', 'HomeScreen'],
] as const)('"%s" leads organisations to %s', async (button, route) => {
  await open('HowToUse');
  await press(button);
  await standsOn(route);
});
