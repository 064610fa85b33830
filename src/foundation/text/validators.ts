const ATOM = String.raw`[^<>()[\]\\.,;:@"\s]+`;
const EMAIL = new RegExp(
  String.raw`^(?:${ATOM}(?:\.${ATOM})*|".+")@(?:\[\d{1,3}(?:\.\d{1,3}){3}\]|(?:[a-z\d-]+\.)+[a-z]{2,})$`,
  'i',
);

const EMOJI = new RegExp(
  [
    String.raw`[\u{10000}-\u{10FFFF}\u2190-\u21FF\u2600-\u27BF\u23E9-\u23F3\u23F8-\u23FA\u25AA\u25AB\u25FB-\u25FE]`,
    String.raw`[\u00A9\u00AE\u203C\u2049\u2122\u2139\u231A\u231B\u2328\u23CF\u24C2\u25B6\u25C0\u2934\u2935\u2B05-\u2B07]`,
    String.raw`[\u2B1B\u2B1C\u2B50\u2B55\u3030\u303D\u3297\u3299]`,
    String.raw`[#-9]\uFE0F?\u20E3`,
  ].join('|'),
  'u',
);
/** Punctuation and white space, but for the apostrophe, the hyphen and the dot. */
const NOT_IN_NAMES = /[!-&(-,/:-@[-`{-~\s]/;

const withoutBlanks = (text: string) => text.replaceAll(' ', '');

export const emailAddressValidation = (text: string): boolean => EMAIL.test(text);

/** At least one digit and one letter. */
export const passwordFormatValidation = (text: string): boolean => /\d/.test(text) && /[a-z]/i.test(text);

export const passwordLengthValidation = (text: string): boolean => text.length >= 8;

export const noEmojiValidation = (text: string): boolean => !EMOJI.test(withoutBlanks(text));

/**
 * A name: letters of any alphabet and digits, with blanks, hyphens, apostrophes and dots, as in "Anne-Marie O'Neil 3rd".
 * Other punctuation, line breaks and emoji don't pass.
 */
export const englishLettersOnlyValidation = (text: string): boolean =>
  !NOT_IN_NAMES.test(withoutBlanks(text)) && noEmojiValidation(text);
