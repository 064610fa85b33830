import type { Browser } from '@playwright/test';
import { postRecord } from '@server/api/boards/records';
import { startServer } from '@server/start';
import { ORGANISER } from '@server/world/people';
import { userById } from '@server/world/users';
import { type LocalServer, personAt } from '../../tests/person';
import { framesDuring } from './frames';
import type { Line } from './report';

const POSTS = 5000;
/** The way of each frame in px: a second of a brisk flick, then one slow enough for the posts to count as seen, five times. */
const STEPS = Array.from({ length: 600 }, (_, frame) => (frame % 120 < 60 ? 60 : 3));

/** The user's feed holds all the posts at once, as after a long time of paging. None of them has been seen. */
async function fillFeed({ hooks }: LocalServer) {
  const world = await hooks.world();
  world.posts = Array.from({ length: Math.ceil(POSTS / world.posts.length) }, () => world.posts)
    .flat()
    .slice(0, POSTS)
    .map((post, index) => ({ ...post, id: 100_000 + index, seenBy: [] }));
  const reader = userById(world, ORGANISER);
  const items = world.posts.flatMap((post) => (reader ? postRecord(world, post, reader) : []));
  const metaData = { pageNumber: 1, pageCount: 1, totalItemCount: POSTS, hasNextPage: false, isLastPage: true };
  hooks.answer(/^GET .*\/users\/\d+\/posts$/, { items, metaData });
}

/** Opens the posts on the home page of the built app, and scrolls down for ten seconds. */
export async function benchLongFeed(browser: Browser): Promise<Line[]> {
  const server = await startServer({ appFolder: 'dist' });
  await fillFeed(server);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await personAt(page, server).openAs('organiser@quorvel.test');
  await page.getByRole('tab', { name: 'Posts' }).click();
  // The list has filled the screens below the first.
  await page.getByTestId('board-post').nth(5).waitFor();

  let cards: number[] = [];
  const list = page.getByTestId('post-list');
  const frames = await framesDuring(page, async () => {
    cards = await list.evaluate(async (list, steps) => {
      const mounted: number[] = [];
      for (const px of steps) {
        await new Promise(requestAnimationFrame);
        list.scrollTop += px;
        mounted.push(list.querySelectorAll('[data-testid="board-post"]').length);
      }
      return mounted;
    }, STEPS);
  });
  const views = server.hooks.calls(/^PUT .*\/posts\//).length;
  await page.close();
  await server.stop();
  if (views < 5) throw new Error(`Only ${views} posts were seen: the feed has not scrolled.`);

  const [early, late] = [cards.slice(0, STEPS.length / 2), cards.slice(STEPS.length / 2)].map((half) =>
    Math.max(...half),
  );
  return [
    [`feed of ${POSTS} posts`, ...frames],
    ['  cards mounted', `at most ${late} on the second half of the way`, `${early} on the first half`],
  ];
}
