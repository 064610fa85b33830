import type { Browser } from '@playwright/test';
import { startServer } from '@server/start';
import { type LocalServer, personAt } from '../../tests/person';
import { median } from './median';
import { type Line, ms } from './report';
import { CALL_MS, HOME_LIST, pressFirstRow, untilQuiet } from './slow-line';
import { CALL, fetchesOf, isCall, roundTripsTo } from './timeline';

const ROUNDS = 5;
/** Of what an event's page reads, the app asks for this late. */
const EVENT_SCORE = /\/competitions\/\d+$/;

/** Somebody left the app open on Home or on an event, and looks at it again two hours later. */
async function comeBack(browser: Browser, server: LocalServer, read: RegExp, isExpired: boolean) {
  server.hooks.clear();
  server.hooks.delay(CALL, CALL_MS, Number.POSITIVE_INFINITY);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  const readFirst = page.waitForResponse(read);
  await personAt(page, server).openAs('organiser@quorvel.test');
  if (read === EVENT_SCORE) await pressFirstRow(page);
  await readFirst;
  await untilQuiet(page, server);

  if (isExpired) await server.hooks.expireAccessTokens();
  const readAgain = page.waitForResponse(read);
  const backAt = await page.evaluate<number>(`(() => {
    localStorage.setItem('NEXTSTATE-develop', 'background-' + (Date.now() - 7_200_000));
    if (${isExpired}) localStorage.setItem('EXPIRED_AT@QUORVEL-develop', '0');
    document.dispatchEvent(new Event('visibilitychange'));
    return performance.now();
  })()`);
  await (await readAgain).finished();
  const calls = (await fetchesOf(page)).filter((call) => isCall(call) && call.askedAt >= backAt);
  await page.close();
  const last = calls.find(({ path }) => read.test(path));
  if (!last) throw new Error(`Nothing like ${read} has been read again.`);
  return { time: last.endedAt - backAt, trips: roundTripsTo(last, calls) };
}

async function benchPlace(browser: Browser, server: LocalServer, place: string, read: RegExp): Promise<Line> {
  const expired: Awaited<ReturnType<typeof comeBack>>[] = [];
  const valid: typeof expired = [];
  for (let round = 0; round < ROUNDS; round++) {
    expired.push(await comeBack(browser, server, read, true));
    valid.push(await comeBack(browser, server, read, false));
  }
  const figures = (rounds: typeof expired) =>
    `${ms(median(rounds.map(({ time }) => time)))}, in round trip ${median(rounds.map(({ trips }) => trips))}`;
  return [`back at ${place}, token expired`, figures(expired), `one trip less with a valid one: ${figures(valid)}`];
}

/** How long it takes until a page is read again where the access token has expired, beside the same with a valid one. */
export async function benchReturn(browser: Browser): Promise<Line[]> {
  const server = await startServer({ appFolder: 'dist' });
  const lines = [
    await benchPlace(browser, server, 'Home', HOME_LIST),
    await benchPlace(browser, server, 'an event', EVENT_SCORE),
  ];
  await server.stop();
  return lines;
}
