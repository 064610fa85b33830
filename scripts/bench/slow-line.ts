/*
 * Measures in a real browser how long a signed-in person waits for the home page, for an event and
 * for the same event again. Each visit uses a new page: it sets a watch for the rows, opens the
 * app, waits for quiet, then presses the first row, goes back and presses it again. benchSlowLine
 * repeats that with delayed and undelayed calls on one server and makes report lines of the
 * medians. The steps of a visit build on each other, so their order matters.
 */
import type { Browser, Page } from '@playwright/test';
import { startServer } from '@server/start';
import { type LocalServer, personAt } from '../../tests/person';
import { median } from './median';
import { type Line, ms } from './report';
import { CALL, type Fetch, fetchesOf, isCall, repeatsAmong, roundTripsTo, watchFor } from './timeline';

/**
 * Serves both as the delay of a call and as the measure for the pause in untilQuiet, which is
 * twice as long.
 */
export const CALL_MS = 150;
const QUIET_WITHIN_MS = 30_000;
const ROUNDS = 5;
const HOME_ROW = '[data-testid="home-event"]';
/** Where a row is pressed: beside its buttons. */
const IN_ROW_PX = 20;
/** The menu comes with the content. */
const EVENT_CONTENT = '[data-testid="screen-EventPage"] [aria-label="More"]';
export const HOME_LIST = /\/users\/\d+\/events\?isPast=false$/;

/** Waits until the app has asked for nothing more for a while. */
export async function untilQuiet(page: Page, { hooks }: LocalServer) {
  const limit = AbortSignal.timeout(QUIET_WITHIN_MS);
  // Starting at -1 makes the body run at least once. The loop ends when a pause of 300 ms has
  // brought no new call and no call is left with status 0.
  for (let count = -1; count < hooks.calls().length || hooks.calls(CALL).some(({ status }) => status === 0); ) {
    // Throws once 30 seconds have passed, so an app that keeps asking cannot hold the run forever.
    limit.throwIfAborted();
    count = hooks.calls().length;
    await page.waitForTimeout(2 * CALL_MS);
  }
}

export const pressFirstRow = (page: Page) =>
  page
    .locator(HOME_ROW)
    .first()
    .click({ position: { x: IN_ROW_PX, y: IN_ROW_PX } });

async function openEvent(page: Page) {
  // The watch must stand before the press, or content that appears at once would be missed.
  const contentAt = await watchFor(page, EVENT_CONTENT);
  // Listens in the capture phase, ahead of handlers further down the page. The event's timeStamp
  // runs on the same clock as performance.now(), which watchFor uses, so the two can be
  // subtracted.
  await page.evaluate("addEventListener('click', (click) => { window.pressedAt = click.timeStamp }, true)");
  await pressFirstRow(page);
  const shownAt = await contentAt();
  return { shownAt, pressedAt: await page.evaluate<number>('window.pressedAt') };
}

async function openEventFirst(page: Page) {
  const { pressedAt, shownAt } = await openEvent(page);
  const meanwhile = (await fetchesOf(page)).filter(({ askedAt, endedAt }) => askedAt > pressedAt && endedAt < shownAt);
  const calls = meanwhile.filter(isCall);
  const code = meanwhile.filter(({ path }) => path.endsWith('.js'));
  // Splits the wait at the end of the last script. With a press at 1000, a script that ended at
  // 1200 and content at 1500, codeTime is 200 and eventTime 300. Without a script codeAt is the
  // press itself, and codeTime is 0.
  const codeAt = Math.max(pressedAt, ...code.map(({ endedAt }) => endedAt));
  return {
    eventTime: shownAt - codeAt,
    codeTime: codeAt - pressedAt,
    eventTrips: Math.max(0, ...calls.map((call) => roundTripsTo(call, calls))),
  };
}

/** Goes back, and opens the same event once more. */
async function openEventAgain(page: Page, server: LocalServer) {
  await untilQuiet(page, server);
  await page.goBack();
  // The old content has to be gone first: the next watch would otherwise find it at the first
  // change of the page and report a time that is too early.
  await page.locator(EVENT_CONTENT).waitFor({ state: 'detached' });
  await untilQuiet(page, server);
  const { pressedAt, shownAt } = await openEvent(page);
  return shownAt - pressedAt;
}

/**
 * The place counts from 1, in the order in which the calls were asked for.
 */
function placeOfList(calls: Fetch[]) {
  const list = calls.find(({ path }) => HOME_LIST.test(path));
  if (!list) throw new Error('The home page has not asked for its list.');
  return { listPlace: calls.indexOf(list) + 1, listTrip: roundTripsTo(list, calls) };
}

/** Somebody who is signed in opens the app, and then the first event of the home page. */
async function visit(browser: Browser, server: LocalServer, callMs: number) {
  server.hooks.clear();
  server.hooks.delay(CALL, callMs, Number.POSITIVE_INFINITY);
  const page = await browser.newPage({ viewport: { width: 390, height: 844 } });
  // Set while the page is still blank, so watchFor installs it as an init script that runs before
  // the app's own code.
  const rowsAt = await watchFor(page, HOME_ROW);
  await personAt(page, server).openAs('organiser@quorvel.test');
  const homeTime = await rowsAt();
  await untilQuiet(page, server);
  // Taken before the row is pressed, so that the calls of the event do not count as calls of the
  // start.
  const startCalls = server.hooks.calls(CALL).map(({ method, path }) => `${method} ${path}`);
  const list = placeOfList((await fetchesOf(page)).filter(isCall));
  const event = await openEventFirst(page);
  const againTime = await openEventAgain(page, server);
  await page.close();
  return { startCalls, figures: { homeTime, ...list, ...event, againTime } };
}

type Visit = Awaited<ReturnType<typeof visit>>;

/** The way to the home page and on to an event, where each call takes 150 ms, beside the same where calls take no time. */
export async function benchSlowLine(browser: Browser): Promise<Line[]> {
  const server = await startServer({ appFolder: 'dist' });
  const slow: Visit[] = [];
  const fast: Visit[] = [];
  // Slow and fast visits take turns, so a machine that slows down during the run affects both
  // sets.
  for (let round = 0; round < ROUNDS; round++) {
    slow.push(await visit(browser, server, CALL_MS));
    fast.push(await visit(browser, server, 0));
  }
  await server.stop();

  const of = (figure: keyof Visit['figures'], visits = slow) => median(visits.map(({ figures }) => figures[figure]));
  // Takes the slow visit with the most calls: of visits with 11, 12 and 11 calls, the one with 12
  // is reported.
  const [calls = []] = slow.map(({ startCalls }) => startCalls).toSorted((a, b) => b.length - a.length);
  return [
    [
      'signed in, to Home with its rows',
      `${ms(of('homeTime'))} at ${CALL_MS} ms a call`,
      `${ms(of('homeTime', fast))} where calls take no time`,
    ],
    [
      '  its list',
      `call ${of('listPlace')}, in round trip ${of('listTrip')}`,
      'round trip 2: with the first calls after the profile',
    ],
    ['  calls of that start', `${calls.length}, ${repeatsAmong(calls)}`, 'none twice'],
    [
      "row press to the event's content",
      `${ms(of('eventTime'))} at ${CALL_MS} ms a call`,
      `${ms(of('eventTime', fast))} where calls take no time`,
    ],
    ['  round trips', `${of('eventTrips')}`, '1'],
    [
      '  opened a second time',
      `${ms(of('againTime'))} at ${CALL_MS} ms a call`,
      `${ms(of('againTime', fast))} where calls take no time`,
    ],
    ["  before that, the screen's code", ms(of('codeTime')), 'in a browser only, and only the first time'],
  ];
}
