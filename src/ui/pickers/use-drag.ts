import { useRef } from 'react';
import type { GestureResponderEvent, ViewProps, ViewStyle } from 'react-native';

interface Drag {
  /** Returns the dragged view's position when the drag begins. */
  start: () => number;
  move: (place: number) => void;
  end: (place: number) => void;
}

/** Keeps a browser from scrolling or reloading the page while a finger drags, and from selecting texts while a mouse does. */
export const dragged: ViewStyle & { touchAction: 'none'; userSelect: 'none' } = {
  touchAction: 'none',
  userSelect: 'none',
};

/** View properties that let a finger or a mouse drag something up and down. */
export function useDrag({ start, move, end }: Drag): ViewProps {
  const taken = useRef({ place: 0, finger: 0 });
  const placeOf = ({ nativeEvent }: GestureResponderEvent) =>
    taken.current.place + nativeEvent.pageY - taken.current.finger;
  const release = (event: GestureResponderEvent) => end(placeOf(event));
  return {
    onStartShouldSetResponder: () => true,
    onResponderTerminationRequest: () => false,
    onResponderGrant: ({ nativeEvent }) => {
      taken.current = { place: start(), finger: nativeEvent.pageY };
    },
    onResponderMove: (event) => move(placeOf(event)),
    onResponderRelease: release,
    onResponderTerminate: release,
  };
}
