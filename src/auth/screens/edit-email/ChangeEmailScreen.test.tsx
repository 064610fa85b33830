// @vitest-environment happy-dom
import { testServer } from '@server/testing/server';
import { screen } from '@testing-library/react';
import { beforeEach, expect, test } from 'vitest';
import { DUPLICATED_EMAIL_MESSAGE } from '@/foundation/text/messages';
import { isEnabled, open, openAppAs, press, resetTestData, standsOn, type } from '@/shell/testing/open-app';

const CALL = '/profile/changeEmail';
const INVALID = 'Please enter a valid email address.';

beforeEach(async () => {
  await resetTestData();
  await openAppAs('player');
  await open('Settings');
  await open('EditEmail');
  await screen.findByDisplayValue('player@quorvel.test');
});

test('sends only an address that was typed, and that the sign-up takes too', async () => {
  // The field already holds the valid address of the account, so the button is disabled only
  // because nothing was typed yet.
  expect(isEnabled('Change')).toBe(false);
  // The first has no @, the second a one-letter ending. The second round also checks that typing
  // removes the message of the first.
  for (const address of ['ana', 'ana@quorvel.c']) {
    await type('Email', address);
    expect(screen.queryByText(INVALID)).toBeNull();
    await press('Change');
    await screen.findByText(INVALID);
  }
  await type('Email', '');
  expect(isEnabled('Change')).toBe(false);
  await type('Email', 'ana+soccer@quorvel.court');
  await press('Change');
  await standsOn('AccountSetting');
  // The two malformed addresses were stopped by the form, so only the last one reached the server.
  expect(testServer.calls(CALL)).toHaveLength(1);
});

test('each address that is taken is told under the field', async () => {
  // Two rounds, so that the message has to vanish on typing and come back for another taken
  // address.
  for (const address of ['coach@quorvel.test', 'parent@quorvel.test']) {
    await type('Email', address);
    expect(screen.queryByText(DUPLICATED_EMAIL_MESSAGE)).toBeNull();
    await press('Change');
    await screen.findByText(DUPLICATED_EMAIL_MESSAGE);
  }
});

test("the flow's own message is not replaced by the general one", async () => {
  // A 422 is not the 400 that the screen reads as a taken address, so the description in the
  // answer is what the user sees.
  testServer.fail(CALL, 422, [{ code: 'Blocked', description: 'This address is blocked.' }]);
  await type('Email', 'ana@quorvel.com');
  await press('Change');
  await screen.findByText('This address is blocked.');
  screen.getByDisplayValue('ana@quorvel.com');
});
