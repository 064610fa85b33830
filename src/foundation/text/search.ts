const ACCENTS = /[\u0300-\u036f]/g;
const APOSTROPHES = /[‘’ʼ`´]/g;

/** A text without what people leave out when they type on a phone. */
export const simplified = (text: string | null | undefined): string =>
  (text ?? '').normalize('NFD').replace(ACCENTS, '').replace(APOSTROPHES, "'").toLowerCase().trim();

/**
 * Whether a search finds this name, typed as people do on a phone: without accents, with a curly apostrophe, and with the
 * blank that the keyboard adds after a suggested word.
 */
export const matchesSearch = (name: string | null | undefined, search: string) =>
  simplified(name).includes(simplified(search));
