interface Index<Item, Key> {
  length: number;
  last: Item | undefined;
  itemsByKey: Map<Key, Item[]>;
}

/**
 * Finds the items of a list that have some key, without going through all of it each time: for what is asked once for every
 * row of another list.
 *
 *   const ofEvent = lookupBy(({ eventId }: StoredRsvp) => eventId);
 *   ofEvent(world.rsvps, event.id);
 *
 * It notices when the list is replaced, added to at its end or shortened. An item must keep its key and its place.
 */
export function lookupBy<Item, Key>(keyOf: (item: Item) => Key): (list: readonly Item[], key: Key) => readonly Item[] {
  const indexes = new WeakMap<readonly Item[], Index<Item, Key>>();

  function indexOf(list: readonly Item[]): Index<Item, Key> {
    const known = indexes.get(list);
    if (known?.length === list.length && known.last === list.at(-1)) return known;
    const itemsByKey = new Map<Key, Item[]>();
    for (const item of list) {
      const key = keyOf(item);
      const others = itemsByKey.get(key);
      if (others) others.push(item);
      else itemsByKey.set(key, [item]);
    }
    const index = { length: list.length, last: list.at(-1), itemsByKey };
    indexes.set(list, index);
    return index;
  }

  return (list, key) => indexOf(list).itemsByKey.get(key) ?? [];
}
