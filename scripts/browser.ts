import { existsSync } from 'node:fs';
import { chromium } from '@playwright/test';
import { onPath, run } from './run';

/** A browser that the machine has; undefined leaves the choice to Playwright, which then uses its own download. */
export const installedBrowser = () =>
  process.env.CHROMIUM_PATH ?? onPath('chromium-headless-shell', 'chromium', 'google-chrome');

/** Finds a browser for the journeys or installs one; false when neither works. */
export async function provideBrowser(): Promise<boolean> {
  if (installedBrowser() || existsSync(chromium.executablePath())) return true;
  console.log('Installing a browser for the tests …');
  if (onPath('apt-get') && process.getuid?.() === 0) {
    await run('apt-get update && apt-get install -y chromium-headless-shell');
    if (installedBrowser()) return true;
  }
  const { code } = await run('playwright install --only-shell chromium');
  return code === 0;
}
