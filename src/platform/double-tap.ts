/**
 * How long after the first tap the second one of a double tap may come, and how far from it, in each direction. Where people
 * tap several times on purpose, as on "Back", only the quickest second tap is a slip.
 */
export const DOUBLE_TAP = { ms: 500, quickMs: 250, reach: 32 };
