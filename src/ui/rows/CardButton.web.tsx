import type { SyntheticEvent } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { CardButtonProps } from './CardButton';

/**
 * The button that represents a `PressableCard` to screen readers and keyboards. It is a thin strip along the card's
 * top, so it overlaps no content and tools that click a control by its name can hit it.
 */
export function CardButton({ onFocusChange, ...button }: CardButtonProps) {
  const { onLongPress } = button;
  // Keyboards have no long press; the context menu key triggers it instead.
  const menuKey = onLongPress && {
    onContextMenu: (event: SyntheticEvent) => {
      event.preventDefault();
      onLongPress();
    },
  };
  return (
    <Pressable
      {...button}
      {...menuKey}
      accessibilityRole="button"
      onBlur={() => onFocusChange(false)}
      onFocus={() => onFocusChange(true)}
      style={styles.strip}
    />
  );
}

const styles = StyleSheet.create({
  strip: { position: 'absolute', top: 0, left: 0, right: 0, height: 4, zIndex: 1, opacity: 0 },
});
