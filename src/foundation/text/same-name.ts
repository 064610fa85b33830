interface Named {
  firstName: string;
  lastName: string;
}

/** For names and e-mail addresses, which people write with and without capitals. */
export const alike = (one: string, other: string): boolean => one.trim().toLowerCase() === other.trim().toLowerCase();

export const hasSameName = (one: Named, other: Named): boolean =>
  alike(one.firstName, other.firstName) && alike(one.lastName, other.lastName);
