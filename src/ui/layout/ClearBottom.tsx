import { type ReactNode, useContext } from 'react';
import { BottomIsClear } from '@/platform/device-shape';

/** Tells the bars inside that they already end above the system's lower edge, and need no space of their own for it. */
export function ClearBottom({ when = true, children }: { when?: boolean; children?: ReactNode }) {
  return <BottomIsClear value={useContext(BottomIsClear) || when}>{children}</BottomIsClear>;
}
