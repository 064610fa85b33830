import { type ReactNode, useContext } from 'react';
import { BottomInsetHandled } from '@/platform/device-shape';

/** Tells the bars inside that they already end above the system's lower edge, and need no space of their own for it. */
export function NoBottomInset({ when = true, children }: { when?: boolean; children?: ReactNode }) {
  return <BottomInsetHandled value={useContext(BottomInsetHandled) || when}>{children}</BottomInsetHandled>;
}
