/*
 * Checks the validators of e-mail addresses, passwords and names against lists of texts that must
 * pass and texts that must fail.
 */
import { describe, expect, it } from 'vitest';
import {
  emailAddressValidation,
  englishLettersOnlyValidation,
  noEmojiValidation,
  passwordFormatValidation,
  passwordLengthValidation,
} from './validators';

/** Every check runs twice: a text's answer must not depend on the one before. */
function expectAnswers(validate: (text: string) => boolean, valid: readonly string[], invalid: readonly string[]) {
  const texts = [...valid, ...invalid];
  // A regular expression with the "g" flag remembers its last position, so a valid text could pass
  // once and then fail; both calls must pass.
  const passed = texts.filter((text) => validate(text) && validate(text));
  expect(passed).toEqual(valid);
}

describe('validators', () => {
  // The numeric host is checked for its count of digits, not their range, so 999 passes. The
  // pattern is anchored to the whole text, so a second address on a new line fails.
  it('know an e-mail address', () => {
    expectAnswers(
      emailAddressValidation,
      ['ann+club@quorvel.test', "o'neil@sub.quorvel.co", '"ann b"@quorvel.test', 'ann@[10.0.0.999]', 'A.B@Q-1.ORG'],
      [
        '',
        'ann b@quorvel.test',
        'ann..b@quorvel.test',
        '.ann@quorvel.test',
        'ann.@quorvel.test',
        'ann@quorvel.t',
        'ann@quorvel.t3',
        'ann@quorvel',
        'ann@quorvel.test ',
        'ann@quorvel.test\nbob@quorvel.test',
      ],
    );
  });

  // Format and length are separate checks: "a1" has a valid format although it is short. Only a-z
  // count as letters here, so "é1" fails.
  it('know a password that is long enough and mixes letters and digits', () => {
    expectAnswers(passwordFormatValidation, ['a1', '1-Z'], ['', 'letters', '12345678', 'é1']);
    expectAnswers(passwordLengthValidation, ['12345678'], ['1234567']);
  });

  // Only plain blanks are removed before the check, so a tab or a no-break space still counts as
  // forbidden white space.
  it('know a name', () => {
    expectAnswers(
      englishLettersOnlyValidation,
      ['', 'Mary Ann', 'José', '김민수', "O'Neil", 'O’Neil', 'Anne-Marie', 'J. R. Lee Jr.', 'Smith2'],
      ['Ann, Lee', 'Ann/Lee', 'a&b', 'a_b', 'a~', 'Ann\tLee', 'Ann\u00a0Lee', 'Ann😀', 'Ann♥', 'Ann⬆'],
    );
  });

  // "#" alone passes, but followed by U+20E3 it is a keycap emoji. Blanks are removed first, so
  // one inside the sequence does not hide it.
  it('know emoji and signs', () => {
    expectAnswers(
      noEmojiValidation,
      ['Plain, (text) #1!', '#', 'ü ñ 김'],
      ['𝒳', '♥', '©', '→', '⏰', '✂', '⬛', '㊗', '#\u20e3', '1\ufe0f\u20e3', '1 \ufe0f\u20e3'],
    );
  });
});
