import { type Dispatch, type SetStateAction, useState } from 'react';

export interface ArrayState<Item> {
  value: Item[];
  set: Dispatch<SetStateAction<Item[]>>;
  push: (item: Item) => void;
  filter: (keep: (item: Item) => boolean) => void;
  find: (matches: (item: Item) => boolean) => Item | undefined;
  replaceAt: (index: number, item: Item) => void;
  remove: (index: number) => void;
  clear: () => void;
  updateAt: (index: number, update: (item: Item) => Item) => void;
  includes: (item: Item) => boolean;
}

/**
 * An array in component state. Except for `set`, `replaceAt` and `remove`, the methods use the last rendered array.
 * @unused
 */
export function useArray<Item>(initial: Item[]): ArrayState<Item> {
  const [value, set] = useState(initial);
  const replaceAt = (index: number, item: Item) => set((items) => items.map((old, at) => (at === index ? item : old)));

  return {
    value,
    set,
    push: (item) => set([...value, item]),
    filter: (keep) => set(value.filter(keep)),
    find: (matches) => value.find(matches),
    replaceAt,
    remove: (index) => set((items) => items.filter((_, at) => at !== index)),
    clear: () => set([]),
    updateAt: (index, update) => {
      const item = value[index];
      if (!item) throw new Error(`Value at index ${index} does not exist.`);
      replaceAt(index, update(item));
    },
    includes: (item) => value.includes(item),
  };
}
