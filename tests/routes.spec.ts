import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from '@playwright/test';
import { ROUTES_APP } from '../scripts/export';
import { expect, test } from './fixture';
import { picturesLoaded } from './pictures';
import { type BrowserSteps, browserSteps } from './routes/browser/steps';

test.use({ appFolder: ROUTES_APP });

/** With `SHOTS=folder`, each route leaves a picture on a common phone and on the smallest. */
async function keepPictures(page: Page, name: string) {
  const folder = process.env.SHOTS;
  if (!folder) return;
  for (const size of [
    { width: 320, height: 640 },
    { width: 390, height: 844 },
  ]) {
    await page.setViewportSize(size);
    await picturesLoaded(page);
    await page.screenshot({ path: join(folder, `${name} ${size.width}.png`), scale: 'css', animations: 'disabled' });
  }
}

// The cases are the app's code and can be read only in the page, so a test stands for a whole file of them.
for (const file of readdirSync(join(__dirname, 'routes/cases')))
  test(`the routes of ${file} open with their data`, async ({ page, hooks, openAs, checkAccessibility }) => {
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(error.stack ?? error.message));
    page.on('filechooser', (chooser) => chooser.setFiles('src/assets/app/icon.png'));
    const steps: Record<string, (...details: never[]) => Promise<void>> = browserSteps(page);
    await page.exposeFunction('takeStep', (name: keyof BrowserSteps, ...details: never[]) => steps[name]?.(...details));

    async function check(name: string) {
      await keepPictures(page, name);
      await checkAccessibility();
      expect([...errors, ...(await page.evaluate(() => window.routeCases.reports()))]).toEqual([]);
    }

    await page.goto('/');
    const cases = await page.evaluate((name) => window.routeCases.list(name), file);
    expect(cases).not.toEqual([]);
    test.setTimeout(test.info().timeout + cases.length * 20_000);

    for (const { title, person } of cases)
      await test.step(title, async () => {
        // Each case begins with freshly seeded sample data and empty browser storage.
        await page.goto('/terms');
        await page.evaluate(() => localStorage.clear());
        await hooks.reset();
        await (person ? openAs(`${person}@quorvel.test`) : page.goto('/'));

        const world = JSON.stringify(await hooks.world());
        await page.evaluate((given) => window.routeCases.open(given.file, given.title, JSON.parse(given.world)), {
          file,
          title,
          world,
        });
        await check(title);
        if (await page.evaluate(() => window.routeCases.runAfter())) await check(`${title}, further`);
      });
  });
