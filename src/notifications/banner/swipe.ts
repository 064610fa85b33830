import { Animated, Easing, PanResponder } from 'react-native';
import { system } from '@/platform/system';

/** Places of the card's upper edge. */
const OUT_OF_SIGHT = -200;
const AT_REST = 0;
/** The card follows a finger down to here. */
const LOWEST = 60;

const SLIDE_MS = 500;
/** A finger that moves less than this has tapped. */
const SLOP = 5;
/** Further than this from its place, the card goes. */
const FAR = 20;
/** In px a millisecond. */
const QUICK = 0.2;

/** Moves the card in and out, and lets a finger drag it away; `hide` is called once it has gone. */
export function createSwipe(hide: () => void) {
  const top = new Animated.Value(OUT_OF_SIGHT);
  let start = AT_REST;
  let now = AT_REST;
  /** How far the finger had moved before the drag was recognised: the gesture's own `dy` leaves that out. */
  let lead = 0;
  let isDragged = false;

  const springTo = (toValue: number) => Animated.spring(top, { toValue, useNativeDriver: false }).start();

  const follow = (travel: number, fingerY: number) => {
    if (system === 'android' && fingerY >= 55) return;
    now = Math.min(start + travel, LOWEST);
    top.setValue(now);
  };

  const release = (travel: number, speed: number) => {
    if (speed < -QUICK || travel < -FAR || now > FAR) {
      springTo(OUT_OF_SIGHT);
      setTimeout(hide, SLIDE_MS);
    } else if ((now > AT_REST && now < FAR) || now < -FAR) {
      // The card is above -FAR here only if the finger caught it while it was sliding in.
      springTo(AT_REST);
    }
    // A browser takes a short drag for a click all the same, a moment after it has ended.
    setTimeout(() => {
      isDragged = false;
    }, SLIDE_MS);
  };

  const { panHandlers } = PanResponder.create({
    onMoveShouldSetPanResponder: (_, { dy }) => {
      lead = dy;
      return Math.abs(dy) > SLOP;
    },
    onPanResponderGrant: (_, { moveY }) => {
      isDragged = true;
      top.stopAnimation((place) => {
        start = place;
        now = place;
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
