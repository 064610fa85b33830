export const buttonHeight = { extraLarge: 45, large: 40, medium: 32, small: 24 } as const;

/** What a finger can hit, whatever the button's height. */
const TOUCH_HEIGHT = 44;

/** The room above and below a button that takes presses for it. */
export function slopOf(size: ButtonSize) {
  const slop = Math.max(0, (TOUCH_HEIGHT - buttonHeight[size]) / 2);
  return { top: slop, bottom: slop };
}

export type ButtonSize = keyof typeof buttonHeight;
