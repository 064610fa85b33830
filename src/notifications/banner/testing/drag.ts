import { fireEvent } from '@testing-library/react';
import { vi } from 'vitest';

const FINGER_Y = 50;

/** Drags by `way` points, one point in each step. It needs fake timers. */
export function dragWithMouse(target: HTMLElement, way: number, stepMs: number): void {
  const mouse = (type: string, moved: number) => {
    vi.advanceTimersByTime(stepMs);
    const event = new MouseEvent(type, { bubbles: true, buttons: 1 });
    Object.defineProperties(event, { pageY: { value: FINGER_Y + moved }, timeStamp: { value: Date.now() } });
    fireEvent(target, event);
  };
  mouse('mousedown', 0);
  for (let step = 1; step <= Math.abs(way); step++) mouse('mousemove', step * Math.sign(way));
  mouse('mouseup', way);
}
