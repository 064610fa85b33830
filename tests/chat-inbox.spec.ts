import { KICKERS } from '@server/world/groups';
import { expect, test } from './fixture';

test('a new message lifts its channel in the inbox, unread until it is opened', async ({
  person: maya,
  other: leo,
  hooks,
}) => {
  await Promise.all([maya.openAs('organiser@quorvel.test'), leo.openAs('player@quorvel.test')]);
  const tab = leo.page.getByTestId('tab-Chat');
  await tab.click();
  const top = leo.page.getByTestId('channel-row').first();
  await expect(top).toBeVisible();
  const badge = async () => Number((await tab.innerText()).match(/\d+/)?.[0] ?? 0);
  const before = await badge();

  await hooks.push('organiser@quorvel.test', { channel: JSON.stringify({ id: `group-${KICKERS}` }) });
  await maya.field('Write a message').fill('Bring a ball');
  await maya.press('Send');
  await expect(top).toHaveAccessibleName(/\d+ unread, Bring a ball, \d\d:\d\d/);
  await expect(top.getByText('Bring a ball')).toHaveCSS('font-weight', '700');
  await expect.poll(badge).toBe(before + 1);

  await top.click();
  await expect(leo.shown('Channel').getByText('Bring a ball')).toBeVisible();
  await leo.page.goBack();
  await expect(top.getByText('Bring a ball')).toHaveCSS('font-weight', '400');
  await expect.poll(badge).toBeLessThan(before);
});

test('the next person on a phone sees only their own channels', async ({ page, openAs, press, logIn, shown }) => {
  const playersChat = page.getByTestId('channel-row').filter({ hasText: 'Could you help with the nets' });
  await openAs('player@quorvel.test');
  await page.getByTestId('tab-Chat').click();
  await expect(playersChat).toBeVisible();
  await shown('InBox').getByRole('button', { name: 'Settings' }).click();
  await press('Log out');
  await press('Ok');

  await logIn('parent@quorvel.test');
  await page.getByTestId('tab-Chat').click();
  await expect(page.getByTestId('channel-row').first()).toBeVisible();
  await expect(playersChat).toHaveCount(0);
});
