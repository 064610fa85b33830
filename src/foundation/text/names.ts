import { ONLY_ENGLISH } from './messages';
import { englishLettersOnlyValidation } from './validators';

/** The maximum length of a first name, and of a last name. */
export const LONGEST_NAME = 30;

/** The validation message for a name field; none for an empty name. */
export const nameError = (name: string) => (englishLettersOnlyValidation(name) ? undefined : ONLY_ENGLISH);

/** What only joins the parts of a name is none itself. */
export const isName = (name: string) => /[^\s.'’-]/.test(name) && englishLettersOnlyValidation(name);

export const withSingleBlanks = (name: string) => name.replace(/ {2,}/g, ' ').trim();
