export interface Point {
  x: number;
  y: number;
}

/** How a picture lies in its view: enlarged around the view's middle, then moved by `x` and `y` px. */
export interface Zoom extends Point {
  scale: number;
}

export interface Size {
  width: number;
  height: number;
}

const MAX_SCALE = 5;

export const UNZOOMED: Zoom = { scale: 1, x: 0, y: 0 };

/** At its own size the picture stays in the middle; enlarged, it always covers the view. */
const clampOffset = (value: number, length: number, scale: number) => {
  const room = ((scale - 1) * length) / 2;
  return Math.max(-room, Math.min(room, value));
};

export const moveBy = ({ scale, x, y }: Zoom, by: Point, { width, height }: Size): Zoom => ({
  scale,
  x: clampOffset(x + by.x, width, scale),
  y: clampOffset(y + by.y, height, scale),
});

/** Enlarges around a point, given from the view's middle: what lies under the fingers stays there. */
export function zoomAt(zoom: Zoom, factor: number, point: Point, size: Size): Zoom {
  const scale = Math.max(1, Math.min(MAX_SCALE, zoom.scale * factor));
  const grown = scale / zoom.scale;
  const shift = { x: (point.x - zoom.x) * (1 - grown), y: (point.y - zoom.y) * (1 - grown) };
  return moveBy({ ...zoom, scale }, shift, size);
}

export type Swipe = 'left' | 'right' | 'down';

const SWIPE_LENGTH = 60;

/** The swipe direction for this drag distance, if it counts as a swipe. */
export function swipeOf({ x, y }: Point): Swipe | undefined {
  if (Math.abs(x) > Math.max(SWIPE_LENGTH, Math.abs(y))) return x < 0 ? 'left' : 'right';
  return y > SWIPE_LENGTH ? 'down' : undefined;
}
