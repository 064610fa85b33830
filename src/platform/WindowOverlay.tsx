import type { ReactNode } from 'react';
import { FullWindowOverlay } from 'react-native-screens';
import { system } from './system';

/**
 * On iOS, lays its content into the window itself, above every modal that is up when it is mounted. Elsewhere the content stays
 * where it is.
 */
export function WindowOverlay({ children }: { children: ReactNode }) {
  return system === 'ios' ? <FullWindowOverlay>{children}</FullWindowOverlay> : children;
}
