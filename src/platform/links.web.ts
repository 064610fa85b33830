import { watchDeliveries } from './local-device';

export function watchLinks(listener: (address: string) => void): () => void {
  return watchDeliveries((delivery) => {
    if (delivery.type === 'link') listener(delivery.address);
  });
}
