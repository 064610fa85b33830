import { mergeList } from '@/foundation/merge';

/**
 * The topics or sports to save, since a save replaces the whole list: those that are stored now, with what the user ticked and
 * unticked. Rejects if they cannot be read.
 */
export async function mergeChoice<Item>(
  stored: Promise<Item[]>,
  found: Item[] | undefined,
  edited: Item[],
): Promise<Item[]> {
  return mergeList({ found: found ?? [], edited, current: await stored });
}
