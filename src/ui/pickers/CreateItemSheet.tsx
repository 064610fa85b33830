import { type ReactNode, useState } from 'react';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { BottomSheet, HANDLE_HEIGHT } from './BottomSheet';

interface CreateItemSheetProps {
  visible: boolean;
  close: () => void;
  /** `CreateItem`s. */
  children: ReactNode;
}

const LOWEST = 250;

/** The sheet of a plus button. Large texts make it higher, and in the end scroll. */
export function CreateItemSheet({ visible, close, children }: CreateItemSheetProps) {
  const [content, setContent] = useState(0);
  return (
    <BottomSheet
      accessibilityLabel="Create"
      closeModal={close}
      height={Math.max(LOWEST, HANDLE_HEIGHT + content)}
      visible={visible}
    >
      <ScrollView onContentSizeChange={(_width, height) => setContent(height)}>{children}</ScrollView>
    </BottomSheet>
  );
}
