import { PARENT, PLAYER } from '@server/world/people';
import { expect, test } from './fixture';

const EMAIL = 'player@quorvel.test';

test('a new name and a new photo show in the settings', async ({ page, openAs, shown, field, press }) => {
  const photo = shown('EditProfile').locator('img');
  const save = page.getByRole('button', { name: 'Save' });
  await openAs(EMAIL);
  await page.getByTestId('tab-Notification').click();
  await press('Profile and settings');
  await page.getByText('Edit Profile', { exact: true }).click();
  await expect(field('Last Name')).toHaveValue('Park');
  await expect(save).toBeDisabled();

  await field('Last Name').fill('Brien/Lee');
  await expect(page.getByText('Name should only contain alphabets.')).toBeVisible();
  await expect(save).toBeDisabled();

  const oldPhoto = String(await photo.getAttribute('src'));
  await press('Change photo');
  const library = page.waitForEvent('filechooser');
  await press('Choose from Library');
  await (await library).setFiles('src/assets/app/icon.png');
  await expect(photo).not.toHaveAttribute('src', oldPhoto);
  const newPhoto = String(await photo.getAttribute('src'));
  await field('Last Name').fill("van  dyke-o'hara");
  await save.click();

  await expect(page.getByText("Leo Van Dyke-o'hara", { exact: true })).toBeVisible();
  await expect(shown('Settings').locator('img')).toHaveAttribute('src', newPhoto);
});

test('the page of a person leads to the chat, one’s own to the editor', async ({
  page,
  openAs,
  hooks,
  shown,
  field,
  press,
}) => {
  const world = await hooks.world();
  const privateChat = `private-${PLAYER}-${PARENT}`;
  world.chatChannels = world.chatChannels.filter(({ id }) => id !== privateChat);
  await openAs(EMAIL);
  // The count of unread messages comes with the chat's connection.
  await expect(page.getByTestId('tab-Chat')).toContainText(/\d/);

  await hooks.push(EMAIL, { linkUrl: `/users/${PARENT}` });
  await expect(shown('ViewPlayerInfo').getByText('Dana Whitfield')).toBeVisible();
  await press('Send Message');
  await expect(shown('Channel')).toBeVisible();
  const members = world.chatChannels.find(({ id }) => id === privateChat)?.members;
  expect(members?.map(({ userId }) => userId).sort()).toEqual([PLAYER, PARENT]);

  await hooks.push(EMAIL, { linkUrl: `/users/${PLAYER}` });
  await press('Edit Profile');
  await field('First Name').fill('Leon');
  await press('Save');
  await expect(shown('ViewPlayerInfo').getByText('Leon Park')).toBeVisible();
});
