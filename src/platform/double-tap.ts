/** How long after the first tap the second one of a double tap may come, and how far from it, in each direction. */
export const DOUBLE_TAP = { ms: 500, reach: 32 };
