import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { KitModal } from '@/ui/modal/KitModal';

// This file is loaded with the app's start, so it knows nothing of the rest of the kit: whoever opens the overlay brings its content.

interface Overlay {
  open: (content: ReactNode) => void;
  close: () => void;
}

const Context = createContext<Overlay>({ open: () => {}, close: () => {} });

export const useOverlay = () => useContext(Context);

/** The layer on which the kit draws above all that is inside it, headers included. */
export function OverlayProvider({ children }: { children?: ReactNode }) {
  const [content, setContent] = useState<ReactNode>();
  const overlay = useMemo(() => ({ open: setContent, close: () => setContent(undefined) }), []);
  return (
    <Context value={overlay}>
      {children}
      <KitModal
        accessibilityLabel="Message actions"
        backdropOpacity={0.2}
        onBackdropPress={overlay.close}
        placement="bottom"
        visible={!!content}
      >
        {content}
      </KitModal>
    </Context>
  );
}
