/** Amounts are sent and stored as whole cents; these helpers convert them for display and input. */

export const centToDollar = (cents: number) => cents / 100;

/** An empty text or a lone "." gives 0. Rounded, because 19.99 * 100 is not exact in floating point. */
export const dollarToCent = (dollars: number | string) => Math.round((Number(dollars) || 0) * 100);

/** Always with two decimals: "15.50". */
export const dollarText = (cents: number) => centToDollar(cents).toFixed(2);
