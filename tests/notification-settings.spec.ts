/*
 * One journey turns push messages off, saves, and turns them on again from the banner, reading
 * both the page and the server's records after each change. The e-mail switch is turned off at the
 * start and must come through both changes untouched.
 */
import { expect, test } from './fixture';

test('push messages go off and on again, and the choice about e-mail stays', async ({
  page,
  openAs,
  shown,
  press,
  hooks,
}) => {
  const push = page.getByRole('switch', { name: 'Push Notifications' });
  const email = page.getByRole('switch', { name: 'Email Notifications' });
  const banner = page.getByText('Notifications turned off.');
  const openSettings = async () => {
    await page.getByTestId('tab-Notification').click();
    await shown('Notifications').getByRole('button', { name: 'Settings', exact: true }).click();
    await expect(push).toBeChecked();
  };
  const world = await hooks.world();
  await openAs('player@quorvel.test');
  // The device has to be registered for chat first; otherwise the empty `chatDevices` expected
  // after saving would prove nothing.
  await expect.poll(() => world.chatDevices).toHaveLength(1);

  await openSettings();
  await email.click();
  await push.click();
  await press('Save');
  await page.getByTestId('tab-Home').click();
  await expect(banner).toBeVisible();
  expect(world).toMatchObject({ devices: [{ state: false }], chatDevices: [], emailOptOuts: [2] });

  await press('Turn on');
  await expect(banner).toBeHidden();
  expect(world).toMatchObject({ devices: [{ state: true }], chatDevices: [{ userId: 2 }], emailOptOuts: [2] });
  await openSettings();
  await expect(email).not.toBeChecked();
});
