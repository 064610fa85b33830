import { type RefObject, useEffect, useRef } from 'react';
import type { View } from 'react-native';

export function useWheelZoom(
  view: RefObject<View | null>,
  zoom: (factor: number, pageX: number, pageY: number) => void,
) {
  const latest = useRef(zoom);
  useEffect(() => {
    latest.current = zoom;
  });
  useEffect(() => {
    const element: unknown = view.current;
    if (!(element instanceof HTMLElement)) return;
    // Two fingers enlarge the picture, not the page.
    element.style.touchAction = 'none';
    const turn = (event: WheelEvent) => {
      event.preventDefault();
      latest.current(Math.exp(-event.deltaY / 300), event.clientX, event.clientY);
    };
    element.addEventListener('wheel', turn, { passive: false });
    return () => element.removeEventListener('wheel', turn);
  }, [view]);
}
