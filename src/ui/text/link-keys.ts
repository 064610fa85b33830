/** A phone needs nothing more to press a text. */
export const linkKeys = {};
