import type { Page } from '@playwright/test';

/** Two frames' time at 60 a second: one was missed. */
const LATE_MS = 33;

/** How many of the page's frames came late while the work ran. */
export async function framesDuring(page: Page, work: () => Promise<void>): Promise<string> {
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
  const gaps = await page.evaluate<number[]>('window.frameGaps');
  const late = gaps.filter((gap) => gap > LATE_MS);
  return `${late.length} of ${gaps.length}, the longest ${Math.max(...gaps).toFixed(0)} ms`;
}
