const POLL_MS = 10_000;
const POLL_OFFLINE_MS = 3_000;
const TIMEOUT_MS = 15_000;

/** Any answer will do, whatever it says: `no-cors` also lets the answers of other origins count. */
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

/**
 * The page has just come over the network, so the first report is true. Afterwards the browser tells when its
 * connection goes or comes, and a question now and then tells whether the server is still there.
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
    const answered = navigator.onLine && (await answers(address ?? location.origin));
    if (question !== newest) return;
    if (answered !== reachable) report(answered);
    reachable = answered;
    askLater();
  }

  window.addEventListener('online', ask);
  window.addEventListener('offline', ask);
  askLater();
  return () => {
    newest++;
    clearTimeout(timer);
    window.removeEventListener('online', ask);
    window.removeEventListener('offline', ask);
  };
}
