import type { ReactNode } from 'react';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { Container } from '@/ui/layout/grid';

/** A long form, whose end scrolls clear of the keyboard and of the system's lower edge. */
export function FormPage({ children }: { children: ReactNode }) {
  return (
    <StickyKeyboardView>
      <Container contentContainerStyle={{ paddingBottom: 40 }} keyboardShouldPersistTaps="handled">
        {children}
      </Container>
    </StickyKeyboardView>
  );
}
