import type { Browser, Page } from '@playwright/test';
import { startServer } from '@server/start';
import { type LocalServer, personAt } from '../../tests/person';
import { median } from './median';
import { type Line, ms } from './report';

const THREADS = 20;
const REPLIES_TO_NEWEST = 120;
const LETTERS = 'Count me in too';
/** An old phone beside this machine. */
const TIMES_SLOWER = 6;

/** All threads of the first page, of which the newest has a long discussion under it. */
async function fillPost({ hooks }: LocalServer, subject: string) {
  const world = await hooks.world();
  const postId = world.posts.find((post) => post.subject === subject)?.id;
  const sample = world.postComments.find((comment) => comment.postId === postId && !comment.threadId);
  if (!sample) throw new Error(`Nobody has commented on "${subject}".`);
  const firstId = 100_000;
  for (let index = 0; index < THREADS; index++) world.postComments.push({ ...sample, id: firstId + index });
  const threadId = firstId + THREADS - 1;
  for (let index = 1; index <= REPLIES_TO_NEWEST; index++)
    world.postComments.push({ ...sample, id: threadId + index, threadId });
}

/** From the press of a key to the frame that shows its letter. */
async function letterTime(page: Page, subject: string) {
  await page.getByRole('tab', { name: 'Posts' }).click();
  await page.getByText(subject).click();
  const screen = page.getByTestId('screen-PostDetail');
  await screen.getByTestId('board-comment').first().waitFor();
  const slowed = await page.context().newCDPSession(page);
  await slowed.send('Emulation.setCPUThrottlingRate', { rate: TIMES_SLOWER });
  await page.evaluate(`{
    window.letterTimes = [];
    addEventListener('keydown', ({ timeStamp }) => requestAnimationFrame(() =>
      setTimeout(() => window.letterTimes.push(performance.now() - timeStamp))), true);
  }`);
  await screen.getByRole('textbox', { name: 'Add a comment' }).click();
  for (const [index, letter] of [...LETTERS].entries()) {
    await page.keyboard.type(letter);
    await page.waitForFunction(`window.letterTimes.length > ${index}`);
  }
  return median(await page.evaluate<number[]>('window.letterTimes'));
}

async function typeUnder(browser: Browser, subject: string, isLong: boolean) {
  const server = await startServer({ appFolder: 'dist' });
  if (isLong) await fillPost(server, subject);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  await personAt(page, server).openAs('organiser@quorvel.test');
  const time = await letterTime(page, subject);
  await page.close();
  await server.stop();
  return time;
}

/** Types a comment under a post with many others, in a browser as slow as an old phone. */
export async function benchLongPost(browser: Browser): Promise<Line[]> {
  const subject = 'Two places left for Sunday';
  const long = await typeUnder(browser, subject, true);
  const short = await typeUnder(browser, subject, false);
  const count = THREADS + REPLIES_TO_NEWEST;
  return [
    [`a letter under ${count} comments`, `${ms(long)}, ${TIMES_SLOWER} times slowed`, `${ms(short)} under three`],
  ];
}
