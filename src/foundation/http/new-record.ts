interface NewRecord<Item> {
  /** Reads the list in which the new record will appear, newest first. One page is enough. */
  list: () => Promise<Item[]>;
  /** Recognises the record by its content and author. */
  isIt: (item: Item) => boolean;
  /** The list as the app holds it. Without it the list is read before the write. */
  known?: Item[] | null;
}

/** The `find` of `writeOnce` for a record that only its content tells from others. Older ones of that content don't count. */
export function newRecord<Item extends { id: number | string }>({ list, isIt, known }: NewRecord<Item>) {
  let older = known;
  const find = async () => (await list()).find((item) => isIt(item) && !older?.some(({ id }) => id === item.id));
  const prepare = async () => {
    older ??= await list();
  };
  return Object.assign(find, { prepare });
}
