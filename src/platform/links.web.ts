import { watchDeliveries } from './local-device';

/** A link that was waiting when the page opened comes to `watchLinks`. */
export const getLaunchLink = async (): Promise<string | null> => null;

export function watchLinks(listener: (address: string) => void): () => void {
  return watchDeliveries((delivery) => {
    if (delivery.type === 'link') listener(delivery.address);
  });
}
