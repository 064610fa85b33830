import type { Browser } from '@playwright/test';
import { startServer } from '@server/start';
import { median } from './median';
import { kilobytes, type Line, ms } from './report';
import { fetchesOf, isCall, watchFor } from './timeline';

const ROUNDS = 21;

interface Start {
  time: number;
  /** The processor time of the page's thread. Other work on the machine disturbs it less than it does the clock. */
  work: number;
  bytes: number;
}

async function openOnce(browser: Browser, url: string, testId: string): Promise<Start> {
  const page = await browser.newPage();
  const shownAt = await watchFor(page, `[data-testid="${testId}"]`);
  const inspector = await page.context().newCDPSession(page);
  await inspector.send('Performance.enable', { timeDomain: 'threadTicks' });
  const measured = new Promise<{ name: string; value: number }[]>((tell) =>
    inspector.once('Performance.metrics', ({ metrics }) => tell(metrics)),
  );
  await page.goto(url, { waitUntil: 'commit' });
  const time = await shownAt();
  const metrics = await measured;
  const files = (await fetchesOf(page)).filter((file) => !isCall(file) && file.askedAt < time);
  await page.close();
  return {
    time,
    work: 1000 * (metrics.find(({ name }) => name === 'TaskDuration')?.value ?? 0),
    bytes: files.reduce((sum, { bytes }) => sum + bytes, 0),
  };
}

/** Opens the built app, signed out, and the empty app by turns, each time in a browser that remembers nothing. */
export async function benchFirstScreen(browser: Browser, emptyFolder: string): Promise<Line[]> {
  const app = await startServer({ appFolder: 'dist' });
  const empty = await startServer({ appFolder: emptyFolder });
  const ours: Start[] = [];
  const theirs: Start[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    ours.push(await openOnce(browser, app.url, 'screen-IntroPage'));
    theirs.push(await openOnce(browser, empty.url, 'ready'));
  }
  await Promise.all([app.stop(), empty.stop()]);

  const of = (starts: Start[], figure: keyof Start) => median(starts.map((start) => start[figure]));
  const compared = (figure: keyof Start) =>
    `${ms(of(ours, figure))}, ${(of(ours, figure) / of(theirs, figure)).toFixed(2)} times the empty app`;
  return [
    ['first screen, signed out', compared('time'), `empty app ${ms(of(theirs, 'time'))}; 1.5 times at most, goal 1.3`],
    ['  processor time for it', compared('work'), `empty app ${ms(of(theirs, 'work'))}`],
    [
      '  loaded before it, compressed',
      kilobytes(of(ours, 'bytes')),
      `empty app ${kilobytes(of(theirs, 'bytes'))}; under 400 KB`,
    ],
  ];
}
