import { getSessionNumber } from '@/foundation/storage/tokens';

/** Some 50 pages, which read up to four things each. */
const MOST_READS = 200;

let remembered = { session: 0, reads: new Map<string, unknown>() };

/** What the pages of this session have read, by name. It holds until the user writes something. */
export function rememberedPages(): Map<string, unknown> {
  if (remembered.session !== getSessionNumber()) forgetPages();
  return remembered.reads;
}

/**
 * Before and after each write, which may change or delete what pages have shown. A read that is under way keeps what it finds
 * in the map that it began with, so that an answer from before the write is forgotten too.
 */
export function forgetPages(): void {
  remembered = { session: getSessionNumber(), reads: new Map() };
}

/** `rememberedAs` is what was read, such as "event", and `query` the JSON of what it was asked for. */
export const keyOf = (rememberedAs: string, query: string | undefined) => `${rememberedAs} ${query}`;

export function keepRead(reads: Map<string, unknown>, name: string, value: unknown): void {
  reads.delete(name);
  reads.set(name, value);
  const [oldest] = reads.keys();
  if (reads.size > MOST_READS && oldest !== undefined) reads.delete(oldest);
}

/** For a form that has saved `value`: the page behind it then begins with it. `rememberedAs` and `query` are those of the page. */
export const keepSaved = (rememberedAs: string, query: unknown, value: unknown): void =>
  keepRead(rememberedPages(), keyOf(rememberedAs, JSON.stringify(query)), value);
