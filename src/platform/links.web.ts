import { watchDeliveries } from './local-device';

/** The page's own address: a link that somebody was sent may have opened it. */
export const getLaunchLink = async (): Promise<string | null> => location.href;

/** To be called once that link has been followed, or a reload would follow it again. */
export const forgetLaunchLink = (): void => history.replaceState(history.state, '', '/');

export function watchLinks(listener: (address: string) => void): () => void {
  return watchDeliveries((delivery) => {
    if (delivery.type === 'link') listener(delivery.address);
  });
}
