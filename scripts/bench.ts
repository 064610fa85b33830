import { gzipSync } from 'node:zlib';
import { type Browser, chromium, type Request } from '@playwright/test';
import { startServer } from '@server/start';
import { buildPage } from './bench/build-page';
import { benchLongChannel } from './bench/long-channel';
import { benchLongFeed } from './bench/long-feed';
import { median } from './bench/median';
import { benchServerLists } from './bench/server-lists';
import { installedBrowser, provideBrowser } from './browser';
import { exportApp } from './export';

/**
 * `npm run bench`: how fast the app starts beside an empty one made with the same tools, what it loads and asks for until
 * then, and how long lists scroll. The two apps are measured in one run, so that the numbers compare on any machine.
 */
const ROUNDS = 15;

interface Start {
  ms: number;
  compressedBytes: number;
  calls: string[];
}

async function sizeOf(request: Request): Promise<number> {
  const body = await request
    .response()
    .then((response) => response?.body())
    .catch(() => undefined);
  return body ? gzipSync(body).length : 0;
}

async function openOnce(browser: Browser, url: string, ready: string): Promise<Start> {
  const page = await browser.newPage();
  const loads: Request[] = [];
  const calls: string[] = [];
  const isCall = (request: Request) => /^\/(api|identity-server|place-service)\//.test(new URL(request.url()).pathname);
  page.on('request', (request) => {
    if (isCall(request)) calls.push(`${request.method()} ${new URL(request.url()).pathname}`);
  });
  // Only what has ended: the line by which pushes arrive stays open.
  page.on('requestfinished', (request) => {
    if (!isCall(request)) loads.push(request);
  });
  // The page itself notes when its first screen stands: asking from outside would add the time of the asking.
  await page.addInitScript(`new MutationObserver((_, watch) => {
    if (!document.querySelector('[data-testid="${ready}"]')) return;
    window.readyAt = performance.now();
    watch.disconnect();
  }).observe(document, { childList: true, subtree: true })`);
  await page.goto(url, { waitUntil: 'commit' });
  await page.getByTestId(ready).waitFor();
  const ms = await page.evaluate<number>('window.readyAt');
  const readyAt = await page.evaluate<number>('performance.timeOrigin + window.readyAt');
  const sizes = await Promise.all(loads.filter((request) => request.timing().startTime < readyAt).map(sizeOf));
  await page.close();
  return { ms, compressedBytes: sizes.reduce((sum, size) => sum + size, 0), calls };
}

async function bench() {
  console.log('Building the app and an empty app …');
  const built = await exportApp('web', 'dist');
  if (built.code !== 0) throw new Error(built.output);
  const emptyFolder = await buildPage('empty');
  if (!(await provideBrowser())) throw new Error('No browser: install Chromium or name one in CHROMIUM_PATH.');

  const [app, empty] = await Promise.all(['dist', emptyFolder].map((appFolder) => startServer({ appFolder })));
  if (!app || !empty) return;
  const browser = await chromium.launch({ executablePath: installedBrowser() });
  const ours: Start[] = [];
  const theirs: Start[] = [];
  for (let round = 0; round < ROUNDS; round++) {
    ours.push(await openOnce(browser, app.url, 'screen-IntroPage'));
    theirs.push(await openOnce(browser, empty.url, 'ready'));
  }
  const longFeed = await benchLongFeed(browser);
  const longChannel = await benchLongChannel(browser);
  await browser.close();
  await Promise.all([app, empty].map((server) => server.stop()));

  const ms = median(ours.map((start) => start.ms));
  const emptyMs = median(theirs.map((start) => start.ms));
  const { compressedBytes = 0, calls = [] } = ours[0] ?? {};
  const twice = calls.filter((call, index) => calls.indexOf(call) !== index);
  console.log(`
time to the first screen      ${(ms / emptyMs).toFixed(2)} times the empty app (${ms.toFixed(0)} ms, ${emptyMs.toFixed(0)} ms); goal 1.3
loaded before it, compressed  ${(compressedBytes / 1024).toFixed(0)} KB; goal under 400 KB
calls at the start            ${calls.length}${twice.length ? `, more than once: ${twice.join(', ')}` : ', none twice'}
${longFeed}
${longChannel}`);
  console.log(await benchServerLists());
}

bench().catch((error) => {
  console.error(error);
  process.exit(1);
});
