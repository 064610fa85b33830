import { watchDeliveries } from './local-device';

/** The page's own address: a link that somebody was sent may have opened it. A reload must not follow it again. */
export async function getLaunchLink(): Promise<string | null> {
  const link = location.href;
  history.replaceState(history.state, '', '/');
  return link;
}

export function watchLinks(listener: (address: string) => void): () => void {
  return watchDeliveries((delivery) => {
    if (delivery.type === 'link') listener(delivery.address);
  });
}
