import { createContext, type ReactNode, useContext, useMemo, useState } from 'react';
import { KitModal } from '@/ui/modal/KitModal';

// This file is loaded at the app's start, so it imports nothing else of the chat kit. The caller supplies the content.

interface Overlay {
  open: (content: ReactNode) => void;
  close: () => void;
}

const Context = createContext<Overlay>({ open: () => {}, close: () => {} });

export const useOverlay = () => useContext(Context);

/** Provides the modal in which the chat kit shows a message's actions, above all children including headers. */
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
