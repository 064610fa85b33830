const POLL_MS = 10_000;
const POLL_OFFLINE_MS = 3_000;
const TIMEOUT_MS = 15_000;

/** Any response counts as reachable; `no-cors` allows that for other origins too. */
async function answers(address: string): Promise<boolean> {
  try {
    await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      cache: 'no-store',
      signal: AbortSignal.timeout(TIMEOUT_MS),
    });
    return true;
  } catch {
    return false;
  }
}

let askNow = () => {};

/** Asks the server at once, instead of at the next regular check. */
export const recheckReachability = () => askNow();

/**
 * The page has just loaded, so the first report is true. After that it follows the browser's online and offline events
 * and polls the server while the page is visible.
 */
export function watchReachability(address: string | undefined, report: (reachable: boolean) => void): () => void {
  report(true);
  if (typeof document === 'undefined') return () => {};

  let reachable = true;
  let newest = 0;
  let timer: ReturnType<typeof setTimeout>;
  const askLater = () => {
    timer = setTimeout(ask, reachable ? POLL_MS : POLL_OFFLINE_MS);
  };
  async function ask() {
    clearTimeout(timer);
    const question = ++newest;
    if (document.hidden) return;
    const answered = navigator.onLine && (await answers(address ?? location.origin));
    if (question !== newest) return;
    if (answered !== reachable) report(answered);
    reachable = answered;
    askLater();
  }

  askNow = ask;
  window.addEventListener('online', ask);
  window.addEventListener('offline', ask);
  document.addEventListener('visibilitychange', ask);
  askLater();
  return () => {
    newest++;
    clearTimeout(timer);
    window.removeEventListener('online', ask);
    window.removeEventListener('offline', ask);
    document.removeEventListener('visibilitychange', ask);
  };
}
