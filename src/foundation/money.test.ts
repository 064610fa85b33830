import { expect, it } from 'vitest';
import { centToDollar, dollarText, dollarToCent } from './money';

it.each([
  ['19.99', 1999, '19.99'],
  ['1.1', 110, '1.10'],
  ['', 0, '0.00'],
  ['.', 0, '0.00'],
  [12, 1200, '12.00'],
  ['2,5', 250, '2.50'],
  ['2,50', 250, '2.50'],
  ['2,500', 250000, '2500.00'],
  ['1,250.50', 125050, '1250.50'],
  ['1.234,50', 123450, '1234.50'],
  ['1.234', 123, '1.23'],
  // "2,500" whose first digit has been deleted, to type another one.
  [',500', 50000, '500.00'],
  ['0,500', 50, '0.50'],
])('%s dollars are %i cents and read %s', (dollars, cents, text) => {
  expect(dollarToCent(dollars)).toBe(cents);
  expect(dollarText(cents)).toBe(text);
  expect(centToDollar(cents)).toBe(Number(text));
});
