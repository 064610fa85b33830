import { localServer } from './local-server';
import { getPushToken } from './push-token';

/** A push message or a deep link. In the browser they come from the local server instead of the OS. */
type Delivery = { type: 'push'; data: Record<string, unknown> } | { type: 'link'; address: string };
type Push = Extract<Delivery, { type: 'push' }>;

const listeners = new Set<(delivery: Delivery) => void>();
let launch: Promise<Push | undefined> | undefined;

async function fetchDeliveries(): Promise<Delivery[]> {
  try {
    const answer = await fetch(`${localServer()}/_device/deliveries`, { method: 'POST', body: await getPushToken() });
    return answer.ok ? await answer.json() : [];
  } catch {
    return [];
  }
}

function handOut(deliveries: Delivery[]): void {
  for (const delivery of deliveries) for (const listener of listeners) listener(delivery);
}

/** Disconnects while the page is hidden: browsers allow few connections per server, and each tab needs one. */
function listenWhileShown(): void {
  let events: EventSource | undefined;
  const follow = () => {
    events?.close();
    events = document.hidden ? undefined : new EventSource(`${localServer()}/_device/bell`);
    events?.addEventListener('message', async () => handOut(await fetchDeliveries()));
  };
  document.addEventListener('visibilitychange', follow);
  follow();
}

async function start(): Promise<Push | undefined> {
  const deliveries = await fetchDeliveries();
  const first = deliveries.find((delivery) => delivery.type === 'push');
  handOut(deliveries.filter((delivery) => delivery !== first));
  listenWhileShown();
  return first;
}

/**
 * The push message that was waiting when the page opened. The first call connects; outside a browser it does nothing.
 */
export async function launchedWith(): Promise<Push | undefined> {
  if (typeof EventSource === 'undefined') return undefined;
  launch ??= start();
  return launch;
}

/** Reports the deliveries that arrive while the page is open. */
export function watchDeliveries(listener: (delivery: Delivery) => void): () => void {
  listeners.add(listener);
  launchedWith();
  return () => listeners.delete(listener);
}
