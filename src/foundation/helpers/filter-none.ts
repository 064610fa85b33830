type Filled<Fields> = { [Key in keyof Fields]?: NonNullable<Fields[Key]> };

/** A copy without the fields that are absent, null or an empty text; 0 and false stay. */
export function filterNone<Fields extends object>(fields: Fields): Filled<Fields> {
  const filled: Filled<Fields> = { ...fields };
  for (const key in filled) {
    const value: unknown = filled[key];
    if (value === undefined || value === null || value === '') delete filled[key];
  }
  return filled;
}

/** @unused */
export const notNull = <Value>(value: Value | null): value is Value => value !== null;
