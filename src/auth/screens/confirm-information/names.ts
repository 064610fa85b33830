/** A name as it is stored: single blanks, and a capital at the start of each word. */
export const tidyName = (name: string): string =>
  name
    .replace(/ {2,}/g, ' ')
    .trim()
    .replace(/(?<=^|\s)[a-z]/g, (letter) => letter.toUpperCase());
