import RotateCw from 'lucide-react-native/icons/rotate-cw';
import { type RefObject, useEffect, useState } from 'react';
import { ActivityIndicator, Pressable, type RefreshControlProps, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useLatest } from '@/ui/page/use-latest';
import { watchDrags } from './drags';

/** Releasing after a pull of this many px refreshes. */
const PULL_THRESHOLD = 64;
const SIZE = 32;
/** The mouse reveals the button within this many px of the top. With more, it would steal clicks from the first row. */
const EDGE = 12;
/** Once revealed, the button stays within this distance, so that the mouse can reach it. */
const REACH = 48;

interface PullToRefreshProps extends Omit<RefreshControlProps, 'children'> {
  scroller: RefObject<unknown>;
}

/**
 * The browser's refresh control, the first thing in a scroll view's content. It comes out when a finger or the mouse pulls
 * the content down from its top, when the mouse rests at the upper edge, and when it has the keyboard's focus.
 */
export function PullToRefresh({ scroller, refreshing, onRefresh, enabled = true }: PullToRefreshProps) {
  const [pulled, setPulled] = useState(0);
  const [isRevealed, setRevealed] = useState(false);
  const refresh = useLatest(onRefresh);

  useEffect(() => {
    const element = scroller.current;
    if (!enabled || !(element instanceof HTMLElement)) return;
    // Otherwise the browser's own pull reloads the page.
    element.style.overscrollBehaviorY = 'contain';
    const atTop = () => element.scrollTop <= 0;

    const stopDrags = watchDrags(element, () => {
      if (!atTop()) return;
      let distance = 0;
      return {
        move(right, down) {
          distance = atTop() && down > Math.abs(right) ? down : 0;
          setPulled(Math.min(distance, PULL_THRESHOLD));
        },
        end() {
          setPulled(0);
          if (distance >= PULL_THRESHOLD) refresh.current?.();
        },
      };
    });
    const listeners = new AbortController();
    element.addEventListener(
      'mousemove',
      ({ clientY }) => {
        const depth = clientY - element.getBoundingClientRect().top;
        setRevealed((wasRevealed) => atTop() && depth < (wasRevealed ? REACH : EDGE));
      },
      { signal: listeners.signal },
    );
    element.addEventListener('mouseleave', () => setRevealed(false), { signal: listeners.signal });
    return () => {
      stopDrags();
      listeners.abort();
    };
  }, [scroller, enabled, refresh]);

  const isVisible = refreshing || isRevealed;
  const progress = isVisible ? 1 : pulled / PULL_THRESHOLD;
  return (
    <View style={styles.place}>
      <Pressable
        accessibilityLabel="Refresh"
        accessibilityRole="button"
        accessibilityState={{ busy: refreshing }}
        disabled={!enabled || refreshing}
        onBlur={() => setRevealed(false)}
        onFocus={() => setRevealed(true)}
        onPress={() => onRefresh?.()}
        style={[
          styles.button,
          { opacity: progress, pointerEvents: isVisible ? 'auto' : 'none' },
          { transform: [{ translateY: (progress - 1) * SIZE }, { rotate: `${progress * 360}deg` }] },
        ]}
        testID="test-refresh"
      >
        {refreshing ? (
          <ActivityIndicator aria-hidden color={ColorSet.gray4} size={18} />
        ) : (
          <RotateCw color={ColorSet.gray4} size={16} />
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    top: 8,
    left: 0,
    right: 0,
    zIndex: 2,
    alignItems: 'center',
    pointerEvents: 'box-none',
  },
  button: {
    justifyContent: 'center',
    alignItems: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: ColorSet.white,
    boxShadow: '0 1px 6px rgba(34, 34, 34, 0.3)',
  },
});
