import type { Page } from '@playwright/test';

/** A call or a file that the page has fetched. The times are the page's own, in ms since it was opened. */
export interface Fetch {
  /** With the query. */
  path: string;
  /** When the app asked for it. */
  askedAt: number;
  /** When it left: a browser, like a phone, sends only a few at a time to one server. */
  sentAt: number;
  endedAt: number;
  /** As it travelled. */
  bytes: number;
}

/** Part of the path of every call, and of no file. */
export const CALL = /\/(api|identity-server|place-service)\//;
export const isCall = ({ path }: Fetch) => CALL.test(path);

/** What has ended so far, in the order in which it was asked for. */
export const fetchesOf = (page: Page) =>
  page.evaluate<Fetch[]>(`performance.getEntries().filter((entry) => entry.requestStart).map((entry) => ({
    path: entry.name.replace(location.origin, ''),
    askedAt: entry.startTime,
    sentAt: entry.requestStart,
    endedAt: entry.responseEnd,
    bytes: entry.encodedBodySize,
  }))`);

/** How many round trips lie one after the other up to the end of this call: it is the last of them. */
export function roundTripsTo(call: Fetch, calls: Fetch[]): number {
  const before = calls.filter((other) => other !== call && other.endedAt <= call.sentAt);
  return 1 + Math.max(0, ...before.map((other) => roundTripsTo(other, before)));
}

/** The calls that were made more than once, in words. */
export function repeatsAmong(calls: string[]): string {
  const repeated = new Set(calls.filter((call, index) => calls.indexOf(call) !== index));
  return repeated.size > 0 ? `more than once: ${[...repeated].join(', ')}` : 'none twice';
}

/**
 * Has the page note when something first stands in it from now on: asking from outside would add the time of the asking. What
 * comes back waits for that moment, at which the browser also sends its metrics.
 */
export async function watchFor(page: Page, selector: string): Promise<() => Promise<number>> {
  const moment = `window[${JSON.stringify(`shownAt ${selector}`)}]`;
  const watch = `void (${moment} = new Promise((shown) => new MutationObserver((_, watch) => {
    if (!document.querySelector(${JSON.stringify(selector)})) return;
    shown(performance.now());
    console.timeStamp('shown');
    watch.disconnect();
  }).observe(document, { childList: true, subtree: true })))`;
  // An empty page will be replaced by the app.
  await (page.url() === 'about:blank' ? page.addInitScript(watch) : page.evaluate(watch));
  return async () => {
    // A wait with a limit, and one that costs the page nothing meanwhile.
    const limit = "new Promise((_, fail) => setTimeout(fail, 30000, new Error('It has not been shown.')))";
    return page.evaluate<number>(`Promise.race([${moment}, ${limit}])`);
  };
}
