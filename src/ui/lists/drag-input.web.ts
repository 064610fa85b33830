import type { KeyboardEvent } from 'react';
import type { GestureResponderEvent } from 'react-native';
import type { RowDrag } from './drag-input';

const causeOf = ({ nativeEvent }: GestureResponderEvent) => ('type' in nativeEvent ? String(nativeEvent.type) : '');

export const liftPresses = ({ isActive, onDragStart, onDragEnd }: RowDrag): object => ({
  delayPressIn: 0,
  onPressIn: (event: GestureResponderEvent) => {
    if (causeOf(event) === 'mousedown') onDragStart();
  },
  onLongPress: onDragStart,
  onPressOut: (event: GestureResponderEvent) => {
    // On the first move the list takes over the gesture, and in a browser the row gets `onPressOut` before that.
    if (!causeOf(event).endsWith('move')) onDragEnd();
  },
  // Prevents scrolling during a drag. Browsers only honour a listener that was attached before the touch began.
  ref: (row: HTMLElement | null) => {
    const holdStill = (event: TouchEvent) => {
      if (isActive && event.cancelable) event.preventDefault();
    };
    row?.addEventListener('touchmove', holdStill, { passive: false });
    return () => row?.removeEventListener('touchmove', holdStill);
  },
});

const STEPS: Record<string, number> = { ArrowUp: -1, ArrowDown: 1 };

/** Properties for a handle that the arrow keys move. */
export const arrowKeys = (moveBy: (step: number) => void): object => ({
  tabIndex: 0,
  'aria-orientation': 'vertical',
  onKeyDown: (event: KeyboardEvent) => {
    const step = STEPS[event.key];
    if (!step) return;
    // The key would scroll the list too.
    event.preventDefault();
    moveBy(step);
    const handle = event.currentTarget;
    requestAnimationFrame(() => handle.scrollIntoView({ block: 'nearest' }));
  },
});
