import type { ReactNode } from 'react';

/** One entry of the developers' gallery. A folder of the kit, or a feature, lists its own in its `gallery.tsx`. */
export interface Sample {
  title: string;
  draw: () => ReactNode;
}
