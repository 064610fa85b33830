import { ONLY_ENGLISH } from './messages';
import { englishLettersOnlyValidation } from './validators';

/** For a first name and a last name each. */
export const LONGEST_NAME = 30;

/** What to show under the field of a name. An empty one is not complained of. */
export const nameError = (name: string) => (englishLettersOnlyValidation(name) ? undefined : ONLY_ENGLISH);

export const isName = (name: string) => name.trim() !== '' && englishLettersOnlyValidation(name);

export const withSingleBlanks = (name: string) => name.replace(/ {2,}/g, ' ').trim();
