import type { ReactNode } from 'react';
import { type GestureResponderEvent, View } from 'react-native';
import { DOUBLE_TAP, watchTap } from './double-tap';

interface Press {
  x: number;
  y: number;
  isRecent: () => boolean;
  /** The number of the view that was pressed. */
  target: unknown;
  /** Another press may soon follow on purpose. */
  isRepeatable?: boolean;
}

let last: Press | undefined;
/** Where a press does nothing for now. */
let guarded: Press | undefined;
let end: ReturnType<typeof setTimeout>;

/**
 * To be called whenever something opens; screens and `KitModal` do so by themselves. For a moment, a press where the last one was
 * does nothing: it was meant for what stood there before. A press elsewhere has been aimed, and counts; so does one on the same
 * view. The last press may be long ago: people press again while they wait for what opens.
 */
export function guardPresses(): void {
  guarded = last;
  clearTimeout(end);
  end = setTimeout(
    () => {
      guarded = undefined;
    },
    DOUBLE_TAP[last?.isRepeatable ? 'quickMs' : 'ms'],
  );
}

/**
 * The same for what was there before and is uncovered. Nobody has waited for it, so only the second tap of a double tap is a slip.
 */
export function guardUncovered(): void {
  if (last?.isRecent()) guardPresses();
  else guarded = undefined;
}

/** To be called by a control like "Back", which is pressed again as soon as the next page shows: it is guarded for less. */
export function expectNextPress(): void {
  if (last) last.isRepeatable = true;
}

const isNear = (one: Press, other: Press) =>
  Math.max(Math.abs(one.x - other.x), Math.abs(one.y - other.y)) <= DOUBLE_TAP.reach;

function judge(event: GestureResponderEvent): boolean {
  // A page that iOS shows as a sheet counts `pageY` from its own top. Android has no `screenY`.
  const touch: GestureResponderEvent['nativeEvent'] & { screenX?: number; screenY?: number } = event.nativeEvent;
  last = {
    x: touch.screenX ?? touch.pageX,
    y: touch.screenY ?? touch.pageY,
    isRecent: watchTap(),
    target: touch.target,
  };
  if (guarded && last.target !== guarded.target && isNear(last, guarded)) {
    last.target = guarded.target;
    guarded = last;
    // Nobody below is asked to take the press. Taking it here would keep lists from scrolling on iOS.
    event.stopPropagation();
  }
  return false;
}

/** Goes around the whole app, for `guardPresses`. Presses in modals and window overlays pass through it too. */
export const PressGuard = ({ children }: { children: ReactNode }) => (
  <View onStartShouldSetResponderCapture={judge} style={{ flex: 1 }}>
    {children}
  </View>
);
