import type { Page } from '@playwright/test';
import { ms } from './report';

/** At 60 frames a second, a gap of more than one and a half frames: one was missed. */
const LATE_MS = 25;
const FRAMES_AT_REST = 240;

const takeGaps = (page: Page) => page.evaluate<number[]>('window.frameGaps.splice(0)');

function lateAmong(gaps: number[]): string {
  const late = gaps.filter((gap) => gap > LATE_MS);
  return `${late.length} of ${gaps.length} frames late, the longest ${ms(Math.max(...gaps))}`;
}

/** How many of the page's frames came late while the work ran, and how many do when the page is left alone. */
export async function framesDuring(page: Page, work: () => Promise<void>): Promise<[atWork: string, atRest: string]> {
  await page.evaluate(`{
    window.frameGaps = [];
    let last;
    const note = (now) => {
      if (last) window.frameGaps.push(now - last);
      last = now;
      requestAnimationFrame(note);
    };
    requestAnimationFrame(note);
  }`);
  await work();
  const atWork = await takeGaps(page);
  await page.waitForFunction(`window.frameGaps.length >= ${FRAMES_AT_REST}`);
  return [lateAmong(atWork), `at rest ${lateAmong(await takeGaps(page))}`];
}
