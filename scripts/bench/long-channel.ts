import type { Browser } from '@playwright/test';
import { startServer } from '@server/start';
import { KICKERS } from '@server/world/groups';
import { fillHistory } from '@/chat/testing/long-history';
import { personAt } from '../../tests/person';
import { framesDuring } from './frames';
import type { Line } from './report';

const MESSAGES = 2000;
const PLAYER = 'player@quorvel.test';
/** A brisk flick, kept up to the channel's first message. */
const PX_PER_FRAME = 80;
const TOP_WITHIN_MS = 120_000;

/** Opens a long channel in the built app, and scrolls through all of it. */
export async function benchLongChannel(browser: Browser): Promise<Line[]> {
  const server = await startServer({ appFolder: 'dist' });
  const channel = (await server.hooks.world()).chatChannels.find(({ id }) => id === `group-${KICKERS}`);
  if (!channel) throw new Error('The group has no channel.');
  fillHistory(channel, MESSAGES);

  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const { openAs, shown } = personAt(page, server);
  await openAs(PLAYER);
  await shown('HomeScreen').waitFor();
  await server.hooks.push(PLAYER, { channel: JSON.stringify({ id: channel.id }) });
  await page.getByText(`${MESSAGES}. `).waitFor();

  const frames = await framesDuring(page, () =>
    page.evaluate(`(async () => {
      const list = document.querySelector('[aria-label="Messages"]');
      const limit = performance.now() + ${TOP_WITHIN_MS};
      const topMessage = () => list.querySelector('[data-testid="message"]');
      while (!document.evaluate('.//*[starts-with(text(), "1. ")]', topMessage()).iterateNext()) {
        await new Promise(requestAnimationFrame);
        list.scrollTop -= ${PX_PER_FRAME};
        if (performance.now() > limit) throw new Error('The first message does not come.');
      }
    })()`),
  );
  await page.close();
  await server.stop();
  return [[`channel of ${MESSAGES} messages`, ...frames]];
}
