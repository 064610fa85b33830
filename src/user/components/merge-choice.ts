import { ERROR_NULL_RESPONSE } from '@/foundation/http/failure';
import { mergeList } from '@/foundation/merge';

/**
 * The topics or sports to save, since a save replaces the whole list: those that are stored now, with what the user ticked and
 * unticked. Rejects if they cannot be read.
 */
export async function mergeChoice<Item>(
  stored: Promise<Item[] | null>,
  found: Item[] | undefined,
  edited: Item[],
): Promise<Item[]> {
  const current = await stored;
  if (!current) throw new Error(ERROR_NULL_RESPONSE);
  return mergeList({ found: found ?? [], edited, current });
}
