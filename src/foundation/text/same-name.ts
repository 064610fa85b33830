import { simplified } from './search';

export interface Named {
  firstName: string;
  lastName: string;
}

const SIGNS = /[\s.'‐-–-]/g;

const lettersOf = (name: string) => simplified(name).replace(SIGNS, '');

/** Whether two records can name one person: accents, capitals and the signs between the parts of a name are often left out. */
export const hasSameName = (one: Named, other: Named): boolean =>
  lettersOf(one.firstName) === lettersOf(other.firstName) && lettersOf(one.lastName) === lettersOf(other.lastName);

/** Whether one first name may be short for the other, such as "Kim" for "Kimberly". */
export const hasSameInitial = (one: Named, other: Named): boolean =>
  lettersOf(one.firstName)[0] === lettersOf(other.firstName)[0];

/** E-mail addresses are written with and without capitals. */
export const isSameEmail = (one: string, other: string): boolean =>
  one.trim().toLowerCase() === other.trim().toLowerCase();
