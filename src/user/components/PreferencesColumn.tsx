/*
 * Places a fixed introductory text in a `GrayBox` above whatever children the caller passes. The
 * container repeats the box's `gray8`, so no edge shows between the two.
 */
import type { ReactNode } from 'react';
import { ColorSet } from '@/foundation/colors';
import { Container } from '@/ui/layout/grid';
import { GrayBox } from './GrayBox';

/** The grey page that holds the notification switches. */
export function PreferencesColumn({ children }: { children: ReactNode }) {
  return (
    <Container style={{ backgroundColor: ColorSet.gray8 }}>
      <GrayBox text="Let us know who you are and what you are interested in. Set your notification preferences to get updates you care about most. You can change these at any time. " />
      {children}
    </Container>
  );
}
