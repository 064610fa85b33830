/*
 * Builds the fixed cast of sample people once, when the module loads. Each call of person turns an
 * id, a full name, a face and a birth year into one record, deriving the gender from the face and
 * the birthday from the id. Sample reviews and chats refer to these people by bare id, so
 * renumbering somebody here would hand their words to another person.
 */
import type { Face } from '@server/pictures/draw';
import { EGender } from '@/foundation/enums';

/**
 * The sample people. A person's id is also the user id and the number of the portrait. One can sign in as the first
 * four.
 */
export const ORGANISER = 1;
export const PLAYER = 2;
export const PARENT = 3;
export const COACH = 4;

export interface Person {
  id: number;
  firstName: string;
  lastName: string;
  gender: EGender;
  dateOfBirth: string;
  city: string;
  face: Face;
}

/** A day of the year that hardly anybody else has. */
export function birthday(year: number, personalNumber: number): string {
  // Number 1 gives (5 + 1) % 12 + 1 = 7, so July. As 5 and 12 share no factor, twelve numbers in a
  // row reach twelve different months.
  const month = ((personalNumber * 5 + 1) % 12) + 1;
  // The day stays within 1 to 28, so it exists in February too. Number 1 gives 19 % 28 + 1 = 20.
  // Month and day together repeat only after 84 numbers.
  const day = ((personalNumber * 11 + 8) % 28) + 1;
  return `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}T00:00:00`;
}

const person = (id: number, name: string, face: 'woman' | 'man', birthYear: number, city = 'Los Angeles'): Person => {
  // Only the first two words are kept: a third would be dropped silently, and a single word leaves
  // the last name empty.
  const [firstName = '', lastName = ''] = name.split(' ');
  const gender = face === 'woman' ? EGender.Female : EGender.Male;
  return { id, firstName, lastName, gender, dateOfBirth: birthday(birthYear, id), city, face };
};

export const PEOPLE: Person[] = [
  person(ORGANISER, 'Maya Torres', 'woman', 1988),
  person(PLAYER, 'Leo Park', 'man', 1995),
  person(PARENT, 'Dana Whitfield', 'woman', 1983),
  person(COACH, 'Marcus Reed', 'man', 1979, 'Pasadena'),
  person(5, 'Ines Moreau', 'woman', 1991),
  person(6, 'Tomas Vega', 'man', 1986),
  person(7, 'Priya Nair', 'woman', 1993, 'Glendale'),
  person(8, 'Sam Okafor', 'man', 1990),
  person(9, 'Hannah Lindqvist', 'woman', 1985, 'Santa Monica'),
  person(10, 'Diego Salazar', 'man', 1998),
  person(11, 'Yuki Tanaka', 'woman', 1996),
  person(12, 'Omar Haddad', 'man', 1982, 'Burbank'),
  person(13, 'Grace Kim', 'woman', 1994),
  person(14, 'Andre Baptiste', 'man', 1989),
  person(15, 'Sofia Rossi', 'woman', 1997, 'Culver City'),
  person(16, 'Ben Carver', 'man', 1984, 'Pasadena'),
  person(17, 'Lucia Mendes', 'woman', 1987, 'Pasadena'),
  person(18, 'Noah Feldman', 'man', 1992, 'Santa Monica'),
  person(19, 'Amara Diallo', 'woman', 1999),
  person(20, 'Victor Chen', 'man', 1981, 'Alhambra'),
  person(21, 'Elena Petrova', 'woman', 1990, 'Glendale'),
  person(22, 'Rafael Ortiz', 'man', 1993),
  person(23, 'Chloe Bennett', 'woman', 1986, 'Burbank'),
  person(24, 'Kwame Mensah', 'man', 1988),
  person(25, 'Nora Haugen', 'woman', 1995),
  person(26, 'Javier Luna', 'man', 1980, 'South Pasadena'),
  person(27, 'Mei Lin', 'woman', 1992, 'Alhambra'),
  person(28, 'Patrick Doyle', 'man', 1976),
  person(29, 'Zoe Katz', 'woman', 2000, 'Culver City'),
  person(30, 'Emil Novak', 'man', 1994),
];

/**
 * Throws for an unknown id, so callers need no check for undefined.
 */
export const personById = (id: number): Person => {
  const found = PEOPLE.find((known) => known.id === id);
  if (!found) throw new Error(`Nobody has the number ${id}.`);
  return found;
};
