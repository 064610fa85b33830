import { logger } from '@/foundation/reporting/logger';
import { handleState } from './states';

/** City and state code of an address in the United States ("Austin, TX"); any other address as it is. */
export function convertAddress(address: string | null | undefined): string {
  if (address == null) {
    logger('error convert address');
    return '';
  }
  const parts = address.split(', ');
  const country = parts.at(-1);
  if (country !== 'USA' && country !== 'United States') return address;

  const [first, second] = parts;
  if (first === undefined || second === undefined) return '';
  if (parts.length > 3) {
    const code = handleState(parts.at(-2) ?? '');
    if (code) return `${parts.at(-3)}, ${code}`;
  }
  const code = handleState(second);
  return code ? `${first}, ${code}` : first;
}

/** An event's address without the name of its place and without the country. */
export function convertEventAddress(placeName: string | null | undefined, address: string | null | undefined): string {
  if (!address) return '';
  if (!placeName) return address;
  return address.replace(`${placeName}, `, '').replace(', USA', '').replace(', United States', '');
}
