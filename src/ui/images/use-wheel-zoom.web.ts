import { type RefObject, useEffect } from 'react';
import type { View } from 'react-native';
import { useLatest } from '@/ui/page/use-latest';

export function useWheelZoom(
  view: RefObject<View | null>,
  zoom: (factor: number, pageX: number, pageY: number) => void,
) {
  const latest = useLatest(zoom);
  useEffect(() => {
    const element: unknown = view.current;
    if (!(element instanceof HTMLElement)) return;
    // Two fingers enlarge the picture, not the page.
    element.style.touchAction = 'none';
    const onWheel = (event: WheelEvent) => {
      event.preventDefault();
      latest.current(Math.exp(-event.deltaY / 300), event.clientX, event.clientY);
    };
    element.addEventListener('wheel', onWheel, { passive: false });
    return () => element.removeEventListener('wheel', onWheel);
  }, [view, latest]);
}
