interface Versions<Value, Part = Value> {
  /** As the user found it. */
  found: Part;
  /** What the user made of it. */
  edited: Part;
  /** As it stands now, read just before the save. */
  current: Value;
}

/**
 * A three-way merge, for calls that replace a whole record: what the user changed comes from `edited`, all else from
 * `current`, so that a save undoes nobody else's change. Each field counts as a whole, so what only makes sense together,
 * such as a place, must be one field.
 */
export function mergeChanges<Fields extends object>(versions: Versions<Fields, NoInfer<Partial<Fields>>>): Fields {
  const { found, edited, current } = versions;
  const merged: Partial<Fields> = { ...current };
  for (const name of Object.keys({ ...found, ...edited }) as (keyof Fields)[])
    merged[name] = mergeValue({ found: found[name], edited: edited[name], current: current[name] });
  return merged as Fields;
}

/**
 * The same for a list of ids, or of records with ids: the user's additions and removals are made to `current`. The order is
 * the user's.
 */
export function mergeList<Item>({ found, edited, current }: Versions<readonly Item[]>): Item[] {
  const [before, now] = [byKey(found), byKey(current)];
  const keys = new Set(edited.map(keyOf));
  return [
    ...edited
      .filter((item) => now.has(keyOf(item)) || !before.has(keyOf(item)))
      .map((item) => (isSame(before.get(keyOf(item)), item) ? (now.get(keyOf(item)) ?? item) : item)),
    ...current.filter((item) => !keys.has(keyOf(item)) && !before.has(keyOf(item))),
  ];
}

function mergeValue<Value>({ found, edited, current }: Versions<Value>): Value {
  if (isSame(found, edited)) return current;
  const isList = [found, edited, current].every((value) => Array.isArray(value) && value.every(hasKey));
  return isList ? (mergeList({ found, edited, current } as Versions<unknown[]>) as Value) : edited;
}

const keyOf = (item: unknown): unknown => (Object(item) === item ? (item as { id?: unknown }).id : item);
const hasKey = (item: unknown) => keyOf(item) !== undefined;
const byKey = <Item>(list: readonly Item[]) => new Map(list.map((item) => [keyOf(item), item]));

const isSame = (one: unknown, other: unknown) => one === other || JSON.stringify(one) === JSON.stringify(other);
