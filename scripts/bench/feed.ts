import type { Browser, Page } from '@playwright/test';
import { postRecord } from '@server/api/boards/records';
import { ORGANISER } from '@server/world/people';
import { type LocalServer, personAt } from '../../tests/person';

const POSTS = 5000;
const SCROLL_MS = 10_000;
/** A brisk swipe that never slows down. */
const PX_PER_MS = 3;

/** The user's feed holds all the posts at once, as after a long time of paging. */
async function fillFeed({ hooks }: LocalServer) {
  const world = await hooks.world();
  const samples = world.posts;
  world.posts = Array.from({ length: POSTS }, (_, index) => samples[index % samples.length] ?? [])
    .flat()
    .map((post, index) => ({ ...post, id: 100_000 + index, seenBy: [] }));
  const items = world.posts.map((post) => postRecord(world, post, ORGANISER));
  const metaData = { pageNumber: 1, pageCount: 1, totalItemCount: POSTS, hasNextPage: false, isLastPage: true };
  hooks.answer(/^GET .*\/users\/\d+\/posts$/, { items, metaData });
}

/** Scrolls the feed, and notes for each frame how long it took and how many cards were mounted. */
const scroll = (page: Page) =>
  page.getByTestId('post-list').evaluate(
    async (list, { duration, speed }) => {
      const frames: { ms: number; cards: number }[] = [];
      let last = await new Promise<number>(requestAnimationFrame);
      for (const end = last + duration; last < end; ) {
        const now = await new Promise<number>(requestAnimationFrame);
        list.scrollTop += (now - last) * speed;
        frames.push({ ms: now - last, cards: list.querySelectorAll('[data-testid="board-post"]').length });
        last = now;
      }
      return { frames, px: list.scrollTop };
    },
    { duration: SCROLL_MS, speed: PX_PER_MS },
  );

/** The lines of the report that tell how the posts on the home page scroll. */
export async function benchFeed(browser: Browser, server: LocalServer): Promise<string> {
  await fillFeed(server);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await personAt(page, server).openAs('organiser@quorvel.test');
  await page.getByRole('tab', { name: 'Posts' }).click();
  // The list has begun to fill the screens below the first.
  await page.getByTestId('board-post').nth(5).waitFor();
  const { frames, px } = await scroll(page);
  await page.close();
  if (px < (SCROLL_MS * PX_PER_MS) / 2) throw new Error(`The feed has scrolled only ${px} px.`);

  // Two frames' time at 60 a second: one was missed.
  const late = frames.filter(({ ms }) => ms > 33).length;
  const longest = Math.max(...frames.map(({ ms }) => ms));
  const mostCards = (some: typeof frames) => Math.max(...some.map(({ cards }) => cards));
  const half = frames.length / 2;
  return `late frames in a long feed    ${late} of ${frames.length} at ${POSTS} posts, the longest ${longest.toFixed(0)} ms; goal none
cards mounted meanwhile       ${mostCards(frames.slice(0, half))} at most in the first half of the way, ${mostCards(frames.slice(half))} in the second`;
}
