import type { SyntheticEvent } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import type { CardButtonProps } from './CardButton';

/**
 * Stands for a `PressableCard` before screen readers and keyboards. It is a thin strip along the card's top, so that
 * it covers nothing and nothing covers it: tools that click a control by its name hit it.
 */
export function CardButton({ onFocusChange, ...button }: CardButtonProps) {
  const { onLongPress } = button;
  // A key can't be pressed long: the keyboard's menu key does that.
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
