import { type ReactNode, useContext } from 'react';
import { BottomInsetHandled } from '@/platform/device-shape';

/** Tells the bars inside that the bottom safe area is already handled, so that they add no inset of their own. */
export function NoBottomInset({ when = true, children }: { when?: boolean; children?: ReactNode }) {
  return <BottomInsetHandled value={useContext(BottomInsetHandled) || when}>{children}</BottomInsetHandled>;
}
