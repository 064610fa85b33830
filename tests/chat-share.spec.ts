/*
 * Shares an event from one browser into a group's chat and opens it from the card in another. The
 * receiver has the channel open before anything is sent, so the card has to arrive there live.
 */
import { KICKERS } from '@server/world/groups';
import { EEventType } from '@/foundation/enums';
import { expect, test } from './fixture';

const TITLE = 'After-work pickup';

test('an event shared into a chat stands there for everyone as a card that opens it', async ({
  person: maya,
  other: leo,
  hooks,
}) => {
  const world = await hooks.world();
  const event = world.events.findLast(({ title }) => title === TITLE);
  if (!event) throw new Error(`There is no event "${TITLE}".`);
  // The only event left, so the title can't lead to another one.
  world.events = [{ ...event, eventType: EEventType.PublicEvent }];
  await Promise.all([maya.openAs('organiser@quorvel.test'), leo.openAs('player@quorvel.test')]);
  await hooks.push('player@quorvel.test', { channel: JSON.stringify({ id: `group-${KICKERS}` }) });

  await maya.press(`Share ${TITLE}`);
  await maya.press('Share to Chat');
  // Nothing can be sent until a chat is chosen.
  await expect(maya.page.getByRole('button', { name: 'Send', exact: true })).toBeDisabled();
  await maya.page.getByRole('radio', { name: 'Silver Lake Sunday Kickers' }).click();
  await maya.press('Send');

  await expect(maya.shown('Channel').getByRole('button', { name: TITLE })).toHaveCount(1);
  await leo.shown('Channel').getByRole('button', { name: TITLE }).click();
  await expect(leo.shown('EventPage').getByText(TITLE).first()).toBeVisible();
});
