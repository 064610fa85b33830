/**
 * How long after the first tap the second one of a double tap may come, and how far from it, in each direction. Where people
 * tap several times on purpose, as on "Back", only the quickest second tap is a slip.
 */
export const DOUBLE_TAP = { ms: 500, quickMs: 250, reach: 32 };

// biome-ignore lint/plugin: the moment of a press, which nothing draws
const now = () => Date.now();

/** To be called at a press. Gives what tells later whether it may still become a double tap. */
export function watchTap(): () => boolean {
  const at = now();
  return () => now() - at < DOUBLE_TAP.ms;
}
