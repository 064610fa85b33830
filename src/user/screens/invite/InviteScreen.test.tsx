// @vitest-environment happy-dom
import { screen, waitFor } from '@testing-library/react';
import { beforeEach, expect, test, vi } from 'vitest';
import { getWebURL } from '@/foundation/settings';
import { INVITE_MESSAGE } from '@/foundation/text/messages';
import { copyText } from '@/platform/clipboard';
import { openOtherApp } from '@/platform/open-other-app';
import { shareText } from '@/platform/share';
import { open, openAppAs, press, resetTestData, standsOn } from '@/shell/testing/open-app';

// The platform modules are mocked so that the tests can check what is handed to them without
// anything being opened, copied or shared.
vi.mock('@/platform/clipboard');
vi.mock('@/platform/open-other-app');
vi.mock('@/platform/share');

beforeEach(async () => {
  // Recorded calls outlive a test. Without this, the checks for exactly one call would also count
  // those of earlier tests.
  vi.clearAllMocks();
  await resetTestData();
  await openAppAs('player');
  await open('Settings');
  await press('Invite Friends');
  await press('Send Invites');
});

test.each([
  ['SMS', 'sms:&body='],
  ['Email', 'mailto:?subject=Join%20me%20on%20QUORVEL&body='],
])('"%s" hands over the whole invitation', async (row, start) => {
  await press(row);
  // Encoding keeps characters such as "&" in the message from ending the body early; `start` is
  // already encoded.
  expect(openOtherApp).toHaveBeenCalledExactlyOnceWith(start + encodeURIComponent(INVITE_MESSAGE));
});

test('"Copy Link" copies the address alone', async () => {
  await press('Copy Link');
  await screen.findByText('URL copied to clipboard.');
  expect(copyText).toHaveBeenCalledExactlyOnceWith(getWebURL());
});

test('"More" opens the share sheet also for a user who closes the screen', async () => {
  await press('More');
  await waitFor(() => expect(screen.queryByText('More')).toBeNull());
  await press('Close');
  await standsOn('Settings');
  // The share call is checked after the menu has gone and the screen was closed, so it must not
  // depend on the screen still being there.
  await waitFor(() => expect(shareText).toHaveBeenCalledExactlyOnceWith(INVITE_MESSAGE));
});
