/** When a post in a list counts as seen. */
export const COUNTS_AS_VIEWED = { minimumViewTime: 600, viewAreaCoveragePercentThreshold: 50 };

/**
 * Whether a row counts as in view, as `FlatList` has it: all of it shows, or it fills enough of the screen. On a page that
 * another one hides, a row has no height.
 */
export function isInView(top: number, height: number, screenHeight: number): boolean {
  const shown = Math.min(top + height, screenHeight) - Math.max(top, 0);
  return (
    shown > 0 && shown >= Math.min(height, (screenHeight * COUNTS_AS_VIEWED.viewAreaCoveragePercentThreshold) / 100)
  );
}
