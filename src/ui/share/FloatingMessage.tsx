import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';

export interface FloatingMessageProps {
  text?: string;
  /** Where the arrow sits. */
  placement?: 'bottom-left' | 'top-right';
  /** Runs once the tip has gone. */
  onClose?: () => void;
}

const PRICE_TIP =
  "Please note that you can't change price and quantity after this listing is published. But, you still can add new package at any time.";

/** A tooltip beside a control. Once closed, it stays hidden until it is remounted. */
export function FloatingMessage({ text = PRICE_TIP, placement = 'bottom-left', onClose }: FloatingMessageProps) {
  const [isShown, setShown] = useState(true);
  if (!isShown) return null;
  return (
    <View style={styles.box}>
      <View style={styles.texts}>
        <Text style={styles.text}>{text}</Text>
      </View>
      <Pressable
        accessibilityLabel="Close"
        accessibilityRole="button"
        hitSlop={12}
        onPress={() => {
          setShown(false);
          onClose?.();
        }}
        style={styles.close}
      >
        <Icon name="close_white" size={12} />
      </Pressable>
      <View style={[styles.arrow, placement === 'top-right' ? styles.topRight : styles.bottomLeft]} />
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    maxWidth: '100%',
    padding: 12,
    borderRadius: 8,
    backgroundColor: ColorSet.gray2,
    shadowColor: ColorSet.gray5,
    shadowOffset: { width: 0, height: 4 },
    shadowOpacity: 1.32,
    shadowRadius: 8,
    elevation: 6,
  },
  texts: { flex: 1, justifyContent: 'center', minHeight: 45 },
  text: { fontSize: 12, color: ColorSet.gray9 },
  close: { justifyContent: 'center', alignItems: 'flex-end', alignSelf: 'stretch', width: 24 },
  arrow: {
    position: 'absolute',
    width: 10,
    height: 10,
    backgroundColor: ColorSet.gray2,
    transform: [{ rotate: '45deg' }],
  },
  topRight: { right: 15, top: -3 },
  bottomLeft: { left: 20, bottom: -3 },
});
