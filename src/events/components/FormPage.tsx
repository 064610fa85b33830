import type { ReactNode } from 'react';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';

/** A scrolling form whose last field stays clear of the keyboard and the bottom inset. */
export function FormPage({ children }: { children: ReactNode }) {
  return (
    <StickyKeyboardView>
      <Container contentContainerStyle={{ paddingBottom: 40 }} keyboardShouldPersistTaps="handled">
        {children}
      </Container>
    </StickyKeyboardView>
  );
}
