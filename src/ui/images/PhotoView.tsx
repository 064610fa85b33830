import { useRef, useState } from 'react';
import { Animated, type GestureResponderEvent, PanResponder, StyleSheet, View } from 'react-native';
import { useLatest } from '@/ui/page/use-latest';
import { RemotePicture } from './RemotePicture';
import { useWheelZoom } from './use-wheel-zoom';
import { moveBy, type Point, type Swipe, swipeOf, UNZOOMED, type Zoom, zoomAt } from './zoom';

interface PhotoViewProps {
  /** The picture's address. */
  photo: string;
  /** Called on success and on failure. */
  onLoadEnd: () => void;
  /** Called for a one-finger swipe while the picture is not zoomed. */
  onSwipe?: (to: Swipe) => void;
}

interface Fingers extends Point {
  count: number;
  spread: number;
}

/** The midpoint of the touches and the distance between them. */
function fingersOf({ nativeEvent: { touches } }: GestureResponderEvent): Fingers | undefined {
  const [first, second] = touches;
  if (!first) return;
  if (!second) return { count: 1, x: first.pageX, y: first.pageY, spread: 1 };
  return {
    count: 2,
    x: (first.pageX + second.pageX) / 2,
    y: (first.pageY + second.pageY) / 2,
    spread: Math.max(1, Math.hypot(first.pageX - second.pageX, first.pageY - second.pageY)),
  };
}

/** A picture that can be zoomed, by pinch or mouse wheel, and then panned. */
export function PhotoView({ photo, onLoadEnd, onSwipe }: PhotoViewProps) {
  const view = useRef<View>(null);
  const frame = useRef({ x: 0, y: 0, width: 0, height: 0 });
  const zoom = useRef(UNZOOMED);
  const last = useRef<Fingers>(undefined);
  const [look] = useState(() => ({ scale: new Animated.Value(1), at: new Animated.ValueXY() }));

  const wasZoomed = useRef(false);
  const latestOnSwipe = useLatest(onSwipe);

  const show = (next: Zoom) => {
    zoom.current = next;
    look.scale.setValue(next.scale);
    look.at.setValue(next);
  };
  const fromMiddle = ({ x, y }: Point) => ({
    x: x - frame.current.x - frame.current.width / 2,
    y: y - frame.current.y - frame.current.height / 2,
  });
  useWheelZoom(view, (factor, x, y) => show(zoomAt(zoom.current, factor, fromMiddle({ x, y }), frame.current)));

  const [gestures] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: (event) => {
        last.current = fingersOf(event);
        wasZoomed.current = zoom.current.scale > 1;
      },
      onPanResponderRelease: (_event, { dx, dy }) => {
        const swipe = swipeOf({ x: dx, y: dy });
        if (swipe && !wasZoomed.current) latestOnSwipe.current?.(swipe);
      },
      onPanResponderMove: (event) => {
        const now = fingersOf(event);
        const before = last.current;
        last.current = now;
        if (now?.count === 2) wasZoomed.current = true;
        // Adding or lifting a finger shifts the midpoint, which must not move the picture.
        if (!now || now.count !== before?.count) return;
        const moved = moveBy(zoom.current, { x: now.x - before.x, y: now.y - before.y }, frame.current);
        show(zoomAt(moved, now.spread / before.spread, fromMiddle(now), frame.current));
      },
    }),
  );

  return (
    <View
      {...gestures.panHandlers}
      onLayout={() =>
        view.current?.measureInWindow((x, y, width, height) => {
          frame.current = { x, y, width, height };
        })
      }
      ref={view}
      style={styles.view}
    >
      <Animated.View
        style={[styles.picture, { transform: [...look.at.getTranslateTransform(), { scale: look.scale }] }]}
      >
        <RemotePicture
          accessibilityLabel="Photo"
          address={photo}
          fit="contain"
          onError={onLoadEnd}
          onLoad={onLoadEnd}
        />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  view: { flex: 1, overflow: 'hidden' },
  picture: { flex: 1 },
});
