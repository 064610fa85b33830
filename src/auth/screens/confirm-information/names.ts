import { withSingleBlanks } from '@/foundation/text/names';

/** A name as it is stored: single blanks, and a capital at the start of each word. */
export const tidyName = (name: string): string =>
  withSingleBlanks(name).replace(/(?<=^|\s)[a-z]/g, (letter) => letter.toUpperCase());
