const LIMIT = 100;

/** Adds to a list that keeps only its newest entries. */
export function addRecord<Entry>(list: Entry[], entry: Entry): void {
  list.push(entry);
  if (list.length > LIMIT) list.shift();
}
