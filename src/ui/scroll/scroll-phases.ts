import type { NativeScrollEvent, NativeSyntheticEvent, ScrollViewProps } from 'react-native';

type Phase = 'onScrollBeginDrag' | 'onScrollEndDrag' | 'onMomentumScrollBegin' | 'onMomentumScrollEnd';
export type ScrollPhases = Pick<ScrollViewProps, Phase>;

/** Scrolling has ended after this long without a scroll event. */
const IDLE_MS = 150;

const eventOf = (element: HTMLElement) => {
  const { scrollLeft: x, scrollTop: y, scrollWidth, scrollHeight, clientWidth, clientHeight } = element;
  const nativeEvent = {
    contentOffset: { x, y },
    contentSize: { width: scrollWidth, height: scrollHeight },
    layoutMeasurement: { width: clientWidth, height: clientHeight },
  };
  return { nativeEvent } as NativeSyntheticEvent<NativeScrollEvent>;
};

/**
 * Emulates the native drag and momentum events. Browsers only fire `scroll`: it counts as dragging while a finger is
 * down, and as momentum otherwise.
 */
export function watchScrollPhases(element: HTMLElement, phases: () => ScrollPhases): () => void {
  const listeners = new AbortController();
  let fingerDown = false;
  let dragging = false;
  let hasMomentum = false;
  let idleTimer: ReturnType<typeof setTimeout> | undefined;

  const report = (phase: Phase) => phases()[phase]?.(eventOf(element));
  const scheduleMomentumEnd = () => {
    clearTimeout(idleTimer);
    idleTimer = setTimeout(() => {
      if (fingerDown || !hasMomentum) return;
      hasMomentum = false;
      report('onMomentumScrollEnd');
    }, IDLE_MS);
  };
  const continueMomentum = () => {
    if (!hasMomentum) report('onMomentumScrollBegin');
    hasMomentum = true;
    scheduleMomentumEnd();
  };
  const lift = () => {
    fingerDown = false;
    if (!dragging) return;
    dragging = false;
    report('onScrollEndDrag');
    continueMomentum();
  };

  const on = (name: string, listener: () => void) =>
    element.addEventListener(name, listener, { passive: true, signal: listeners.signal });
  on('touchstart', () => {
    fingerDown = true;
  });
  on('touchend', lift);
  on('touchcancel', lift);
  element.addEventListener(
    'scroll',
    (event) => {
      if (event.target !== element) return;
      if (!fingerDown) return continueMomentum();
      if (!dragging) report('onScrollBeginDrag');
      dragging = true;
    },
    { passive: true, signal: listeners.signal },
  );
  return () => {
    clearTimeout(idleTimer);
    listeners.abort();
  };
}
