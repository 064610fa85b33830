import { withSingleBlanks } from '@/foundation/text/names';

/** Collapses spaces and capitalises each word. */
export const tidyName = (name: string): string =>
  withSingleBlanks(name).replace(/(?<=^|\s)[a-z]/g, (letter) => letter.toUpperCase());
