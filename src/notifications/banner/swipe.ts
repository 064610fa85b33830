import { Animated, Easing, PanResponder } from 'react-native';
import { system } from '@/platform/system';

/** Vertical positions of the card's top edge. */
const OUT_OF_SIGHT = -200;
const AT_REST = 0;
/** The card follows a finger down to here. */
const LOWEST = 60;

const SLIDE_MS = 500;
/** A touch that moves less than this is a tap, not a drag. */
const TAP_SLOP = 5;
/** A drag further than this dismisses the card. */
const DISMISS_DISTANCE = 20;
/** An upward swipe faster than this (px per ms) dismisses the card. */
const DISMISS_SPEED = 0.2;

/** Moves the card in and out, and lets a finger drag it away; `hide` is called when it goes. */
export function createSwipe(hide: () => void) {
  const top = new Animated.Value(OUT_OF_SIGHT);
  let start = AT_REST;
  let position = AT_REST;
  /** How far the finger had moved before the drag was recognised: the gesture's own `dy` leaves that out. */
  let lead = 0;
  let isDragged = false;

  const springTo = (toValue: number) => Animated.spring(top, { toValue, useNativeDriver: false }).start();

  const follow = (travel: number, fingerY: number) => {
    if (system === 'android' && fingerY >= 55) return;
    position = Math.min(start + travel, LOWEST);
    top.setValue(position);
  };

  const release = (travel: number, speed: number) => {
    if (speed < -DISMISS_SPEED || travel < -DISMISS_DISTANCE || position > DISMISS_DISTANCE) {
      springTo(OUT_OF_SIGHT);
      // At once: a moment later it would hide the next notice.
      hide();
    } else if ((position > AT_REST && position < DISMISS_DISTANCE) || position < -DISMISS_DISTANCE) {
      // The card is this far up only if the finger caught it while it was sliding in.
      springTo(AT_REST);
    }
    // Browsers also fire a click just after a short drag, so the flag stays set for a moment.
    setTimeout(() => {
      isDragged = false;
    }, SLIDE_MS);
  };

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dy }) => {
      lead = dy;
      return Math.abs(dy) > TAP_SLOP;
    },
    onPanResponderGrant: (_, { moveY }) => {
      isDragged = true;
      top.stopAnimation((place) => {
        start = place;
        position = place;
      });
      follow(lead, moveY);
    },
    onPanResponderMove: (_, { dy, moveY }) => follow(lead + dy, moveY),
    onPanResponderRelease: (_, { dy, vy }) => release(lead + dy, vy),
    onPanResponderTerminate: (_, { dy, vy }) => release(lead + dy, vy),
  });

  return {
    top,
    gestures: panHandlers,
    /** Whether the press that ends now was a drag. */
    wasDragged: () => isDragged,
    slide(isShown: boolean) {
      if (!isShown) return springTo(OUT_OF_SIGHT);
      const slide = { toValue: AT_REST, duration: SLIDE_MS, easing: Easing.linear, useNativeDriver: false };
      Animated.timing(top, slide).start();
    },
  };
}
