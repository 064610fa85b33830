import { expect, test } from 'vitest';
import { IsValidCreditCardNumber } from './card-brands';

const digits = (start: string, length: number) => start.padEnd(length, '0');

test.each([
  ['visa', ['4', 13], ['4', 16]],
  ['mastercard', ['51', 16], ['25', 16]],
  ['americanexpress', ['34', 15], ['37', 15]],
  ['discover', ['6011', 16], ['65', 16]],
  ['dinerclub', ['300', 14], ['305', 16], ['36', 14], ['38', 16]],
  ['jcb', ['2131', 15], ['1800', 15], ['35', 16]],
  ['union', ['61', 16], ['62', 16]],
  [null, ['4', 14], ['4', 15], ['56', 16], ['35', 15], ['306', 14], ['66', 16], ['6011', 15], ['', 0]],
] as [string | null, ...[string, number][]][])('%s', (brand, ...numbers) => {
  for (const [start, length] of numbers)
    expect(IsValidCreditCardNumber(digits(start, length)), `${start}, ${length}`).toBe(brand);
});

test('nothing but digits is a card number', () => {
  for (const number of ['4242 4242 4242 4242', '4242424242424242,', 'x'])
    expect(IsValidCreditCardNumber(number)).toBeNull();
});
