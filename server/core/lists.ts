export const sum = (numbers: readonly number[]): number => numbers.reduce((total, number) => total + number, 0);

interface Created {
  id: number;
  onCreated: string;
}

/** For sorting. Stored times are whole seconds, so the id decides between records of the same second. */
export const newestFirst = (one: Created, other: Created): number =>
  other.onCreated.localeCompare(one.onCreated) || other.id - one.id;
