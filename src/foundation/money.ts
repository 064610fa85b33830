/** Amounts are sent and stored as whole cents; these helpers convert them for display and input. */

export const centToDollar = (cents: number) => cents / 100;

/** With a sign between thousands and hundreds, as in "2,500", "2,500.50" and "2.500,50". */
const WITH_THOUSANDS = /^(?!0)\d{0,3}(,\d{3}(\.\d*)?|\.\d{3},\d*)$/;

/**
 * The dollars that a typed text means. Any other comma is a decimal one, a third decimal doesn't count, and an empty text or a lone
 * "." is 0.
 */
export function typedDollars(text: string): number {
  const number = WITH_THOUSANDS.test(text) ? text.replace(/[.,]/, '') : text;
  return Number(/^\d*\.?\d{0,2}/.exec(number.replace(',', '.'))?.[0]) || 0;
}

/** Rounded, because 19.99 * 100 is not exact in floating point. */
export const dollarToCent = (dollars: number | string) =>
  Math.round((typeof dollars === 'string' ? typedDollars(dollars) : dollars) * 100);

/** Always with two decimals: "15.50". */
export const dollarText = (cents: number) => centToDollar(cents).toFixed(2);
