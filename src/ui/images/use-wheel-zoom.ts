import type { RefObject } from 'react';
import type { View } from 'react-native';

/** Phones have no wheel. */
export function useWheelZoom(
  _view: RefObject<View | null>,
  _zoom: (factor: number, pageX: number, pageY: number) => void,
) {}
