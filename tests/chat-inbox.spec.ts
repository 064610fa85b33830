/*
 * Plays the inbox of channels through real browsers: the unread badge and the order of rows after
 * a new message, what is left when somebody else logs in on the same page, and a long list
 * scrolled to its end. In the first two tests one person writes and the other one's page has to
 * follow without a reload. The third puts its chats straight into the server's world before the
 * app opens, and later posts on the server itself. Locators such as `top` and `rows` are looked up
 * anew at each check, so they follow the list as it is reordered.
 */
import { postMessage } from '@server/chat/channel-changes';
import { joinGroupChat } from '@server/world/chats';
import { KICKERS } from '@server/world/groups';
import { ORGANISER, PARENT, PLAYER } from '@server/world/people';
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
  // Takes the first number in the tab's text. A tab without a number counts as 0, so the sums
  // below also hold when nothing is unread.
  const badge = async () => Number((await tab.innerText()).match(/\d+/)?.[0] ?? 0);
  const before = await badge();

  // The push brings the writer straight into the group's channel. Its `channel` is a JSON string
  // inside the payload, not a nested object.
  await hooks.push('organiser@quorvel.test', { channel: JSON.stringify({ id: `group-${KICKERS}` }) });
  await maya.field('Write a message').fill('Bring a ball');
  await maya.press('Send');
  await expect(maya.field('Write a message')).toBeFocused();
  // `top` means whichever row is first now, so this passes only once the group's channel stands
  // there, with its count, its text and a time.
  await expect(top).toHaveAccessibleName(/\d+ unread, Bring a ball, \d\d:\d\d/);
  await expect(top.getByText('Bring a ball')).toHaveCSS('font-weight', '700');
  // Polled, because the number is read once per call and may change later than the row does.
  await expect.poll(badge).toBe(before + 1);

  await top.click();
  await expect(leo.shown('Channel').getByText('Bring a ball')).toBeVisible();
  await leo.page.goBack();
  await expect(top.getByText('Bring a ball')).toHaveCSS('font-weight', '400');
  // Less than `before`, not equal to it: opening the channel also reads what was unread there
  // earlier. With 3 at the start, the message makes 4, and a channel that held one older unread
  // message leaves 2.
  await expect.poll(badge).toBeLessThan(before);
});

test('the next person on a phone has only their own channels, badge and drafts', async ({
  person: phone,
  other: maya,
  hooks,
}) => {
  const { page, press, shown } = phone;
  const tab = page.getByTestId('tab-Chat');
  const rows = page.getByTestId('channel-row');
  const playersChat = rows.filter({ hasText: 'Could you help with the nets' });
  const badge = async () => Number((await tab.innerText()).match(/\d+/)?.[0] ?? 0);
  // Adds up the counts in the rows' labels. A row without "unread" or without a label adds 0, so
  // labels with 2, none and 1 give 3.
  const unreadInRows = async () => {
    const names = await rows.evaluateAll((all) => all.map((row) => row.getAttribute('aria-label')));
    return names.reduce((sum, name) => sum + Number(name?.match(/(\d+) unread/)?.[1] ?? 0), 0);
  };
  const openChannel = (email: string, id: string) => hooks.push(email, { channel: JSON.stringify({ id }) });
  // Returns only when the server has answered the message and the channel is closed again. Without
  // the last check, the next call could fill the field of the channel that is just being left.
  async function mayaWrites(id: string, text: string) {
    await openChannel('organiser@quorvel.test', id);
    await maya.field('Write a message').fill(text);
    // The wait starts before the tap, or a quick answer could pass unnoticed. It picks out the
    // request by the text in its body.
    const stored = maya.page.waitForResponse((answer) => answer.request().postData()?.includes(text) === true);
    await maya.press('Send');
    await stored;
    await maya.page.goBack();
    await expect(maya.field('Write a message')).toHaveCount(0);
  }

  // A draft could only be left behind in a channel that both are in.
  joinGroupChat(await hooks.world(), KICKERS, PARENT);
  await Promise.all([phone.openAs('player@quorvel.test'), maya.openAs('organiser@quorvel.test')]);
  await tab.click();
  await expect(playersChat).toBeVisible();
  await openChannel('player@quorvel.test', `group-${KICKERS}`);
  // Typed but never sent, so that a draft is left in the channel that the next person opens as
  // well.
  await phone.field('Write a message').fill('Between us');
  await page.goBack();
  await shown('InBox').getByRole('button', { name: 'Settings' }).click();
  await press('Log out');
  await press('Ok');

  await phone.logIn('parent@quorvel.test');
  await tab.click();
  await expect(rows.first()).toBeVisible();
  await expect(playersChat).toHaveCount(0);
  // Read from the rows after the first one is visible, then held against the badge, so that the
  // two have to agree for the new person before anything is sent.
  const before = await unreadInRows();
  await expect.poll(badge).toBe(before);

  // The second message is for this person too: once it is here, the first has had its chance.
  await mayaWrites(`private-${ORGANISER}-${PLAYER}`, 'For Leo alone');
  await mayaWrites(`group-${KICKERS}`, 'For all of you');
  await expect(rows.first()).toContainText('For all of you');
  await expect(rows.filter({ hasText: 'For Leo alone' })).toHaveCount(0);
  // Only the group's message may count. Had the private one been added too, this would be `before
  // + 2`.
  await expect.poll(badge).toBe(before + 1);

  // The first row is the group's channel, as its text has just shown, and so the one where
  // "Between us" was left.
  await rows.first().click();
  await expect(phone.field('Write a message')).toHaveValue('');
});

test('an inbox of many chats begins with the latest, and shows the oldest at its end', async ({ person, hooks }) => {
  const world = await hooks.world();
  const { chatChannels } = world;
  const [sample] = chatChannels;
  const [message] = sample?.messages ?? [];
  if (!sample || !message) throw new Error('There is no sample chat.');
  const members = [{ userId: PLAYER, readUntil: message.created_at }];
  for (let number = 1; number <= 70; number++) {
    // Each chat is a minute older than the one before: number 1 is from 23:59 UTC on 31 December
    // 2025, number 70 from 22:50. The highest number is therefore the oldest of them.
    const created_at = new Date(Date.parse('2026-01-01') - number * 60_000).toISOString();
    const messages = [{ ...message, id: `old-${number}`, text: `Old ${number}`, created_at }];
    chatChannels.push({ ...sample, id: `chat-old-${number}`, name: `Old chat ${number}`, members, messages });
  }
  await person.openAs('player@quorvel.test');
  await person.page.getByTestId('tab-Chat').click();
  const rows = person.page.getByTestId('channel-row');
  // The filter matches part of the text, so "Old chat 50" to "Old chat 59" fit as well, hence
  // `first()`. Attached is enough, as the row may lie below the visible part.
  await expect(rows.filter({ hasText: 'Old chat 5' }).first()).toBeAttached();
  // With more than 70 chats in the world, so small a number shows that only a part of the list is
  // rendered at first.
  expect(await rows.count()).toBeLessThanOrEqual(30);

  const oldest = rows.filter({ hasText: 'Old chat 70' });
  // Rows are added as the list is scrolled, so the last one keeps changing. Each round scrolls to
  // the current last row, and the short timeout lets the next round begin soon.
  await expect(async () => {
    await rows.last().scrollIntoViewIfNeeded();
    await expect(oldest).toBeInViewport({ timeout: 200 });
  }).toPass();

  // A chat on show moves to the top, and takes nobody along.
  const neighbour = chatChannels.find(({ id }) => id === 'chat-old-69');
  if (neighbour) postMessage(world, neighbour, { id: 'news', type: 'regular', userId: ORGANISER, text: 'News' });
  // Number 69 stood directly above the oldest chat and leaves for the top. The scroll position has
  // to hold meanwhile, which the next check shows.
  await expect(rows.first()).toContainText('News');
  await expect(oldest).toBeInViewport();
});
