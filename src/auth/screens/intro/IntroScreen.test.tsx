// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { control, openAppAs, press, resetTestData, sees, standsOn } from '@/shell/testing/open-app';

beforeEach(resetTestData);

// Each row pairs the button to press with a check of where it leads.
test.each([
  ['Try again', () => standsOn('HomeScreen')],
  ['Log out', () => sees('Sign up')],
])('a user whose profile cannot be reached at the start is offered "%s" on the page', async (way, arrives) => {
  // The cut has to come before the app opens, because the profile is read during the start.
  testServer.cut('/users/current', 10);
  await openAppAs('player');
  await sees(/The request cannot be completed/);
  // The failure belongs on the page itself, not in a dialog.
  expect(screen.queryByRole('dialog')).toBeNull();
  expect(control('Try again')).toBeTruthy();
  await press(way);
  await arrives();
});
