import type { PressableProps } from 'react-native';

export interface RowDrag {
  isActive: boolean;
  onDragStart: () => void;
  /** For a row that is let go before it has moved. */
  onDragEnd: () => void;
}

/** How a row is lifted. */
export const liftPresses = ({ onDragStart, onDragEnd }: RowDrag): PressableProps => ({
  onLongPress: onDragStart,
  onPressOut: onDragEnd,
});

/** A phone has no arrow keys; its screen reader moves a row by the handle's actions. */
export const arrowKeys = (_moveBy: (step: number) => void): object => ({});
