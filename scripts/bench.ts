import { chromium } from '@playwright/test';
import { benchAndroidBundle } from './bench/android-bundle';
import { buildEmptyApp } from './bench/build-empty-app';
import { benchFirstScreen } from './bench/first-screen';
import { benchLongChannel } from './bench/long-channel';
import { benchLongFeed } from './bench/long-feed';
import { benchLongPost } from './bench/long-post';
import { printLines } from './bench/report';
import { benchReturn } from './bench/return';
import { benchServerLists } from './bench/server-lists';
import { benchSlowLine } from './bench/slow-line';
import { installedBrowser, provideBrowser } from './browser';
import { exportApp } from './export';

async function buildApp(system: 'web' | 'android', folder: string): Promise<string> {
  const { code, output } = await exportApp(system, folder);
  if (code !== 0) throw new Error(output);
  return folder;
}

/**
 * `npm run bench`: how fast the app starts, opens its pages and scrolls, and how large it is. Each figure stands beside a
 * yardstick from the same run, such as an empty app made with the same tools, so that the numbers compare on any machine.
 */
async function bench() {
  console.log('Building the app and an empty app, for the browser and for Android …\n');
  const [, emptyWeb, android, emptyAndroid] = await Promise.all([
    buildApp('web', 'dist'),
    buildEmptyApp('web'),
    buildApp('android', '.cache/bench/android'),
    buildEmptyApp('android'),
  ]);
  if (!(await provideBrowser())) throw new Error('No browser: install Chromium or name one in CHROMIUM_PATH.');

  const browser = await chromium.launch({ executablePath: installedBrowser() });
  printLines(await benchFirstScreen(browser, emptyWeb));
  printLines(await benchSlowLine(browser));
  printLines(await benchReturn(browser));
  printLines(await benchLongFeed(browser));
  printLines(await benchLongPost(browser));
  printLines(await benchLongChannel(browser));
  await browser.close();
  printLines(benchAndroidBundle(android, emptyAndroid));
  printLines(await benchServerLists());
}

bench().catch((error) => {
  console.error(error);
  process.exit(1);
});
