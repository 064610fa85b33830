import type { ReactNode } from 'react';
import { FullWindowOverlay } from 'react-native-screens';
import { system } from './system';

/**
 * On iOS, renders its content directly in the window, above every modal that is open when it mounts. Elsewhere it
 * renders in place.
 */
export function WindowOverlay({ children }: { children: ReactNode }) {
  return system === 'ios' ? <FullWindowOverlay>{children}</FullWindowOverlay> : children;
}
