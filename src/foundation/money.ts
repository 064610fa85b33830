/** Amounts travel and are kept as whole cents; these turn them into what people read and type. */

export const centToDollar = (cents: number) => cents / 100;

/** What a field's text comes to; an empty one, or a lone point, is nothing. Rounded, since 19.99 times 100 misses the cent by a hair. */
export const dollarToCent = (dollars: number | string) => Math.round((Number(dollars) || 0) * 100);

/** Always with two decimals: "15.50". */
export const dollarText = (cents: number) => centToDollar(cents).toFixed(2);
