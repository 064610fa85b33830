import type { Ref } from 'react';
import type { ScrollView as ScrollHandle } from 'react-native';
import { ScrollView, type ScrollViewProps } from '@/ui/scroll/ScrollView';
import { useKeyboard } from './use-keyboard';

interface StickyKeyboardScrollViewProps extends ScrollViewProps {
  scrollRef?: Ref<ScrollHandle>;
}

/** A scroll view whose end can be scrolled clear of the keyboard. */
export function StickyKeyboardScrollView({ scrollRef, ...rest }: StickyKeyboardScrollViewProps) {
  const { keyboardHeight } = useKeyboard();
  return (
    <ScrollView
      {...rest}
      // On iOS this also scrolls the field that is being edited out from under the keyboard.
      automaticallyAdjustKeyboardInsets
      contentInset={{ bottom: keyboardHeight }}
      ref={scrollRef}
    />
  );
}
