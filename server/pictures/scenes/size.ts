/** Covers have the shape to which the app crops them. */
export const WIDTH = 1125;
export const HEIGHT = 672;
