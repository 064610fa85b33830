import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Modal, Pressable, StyleSheet, View } from 'react-native';
import { nativeDriver } from '@/platform/system';
import { type ColorKey, ColorSet } from '@/ui/tokens/colors';

export interface KitModalProps {
  visible: boolean;
  children?: ReactNode;
  /** A tap beside the content, the phone's back button, or Escape. Without it the modal stays. */
  onBackdropPress?: () => void;
  /** Runs once the modal has gone from the screen, so that something else may open. */
  onModalHide?: () => void;
  placement?: 'center' | 'bottom' | 'fill';
  backdropColor?: ColorKey;
  backdropOpacity?: number;
  testID?: string;
}

const FADE_MS = 200;

/** The frame of every dialog, picker and sheet. What it last showed stays on it while it fades away. */
export function KitModal(props: KitModalProps) {
  const { visible, onBackdropPress, onModalHide, placement = 'center', testID } = props;
  const { backdropColor = 'gray2', backdropOpacity = 0.7 } = props;
  const [mounted, setMounted] = useState(visible);
  const shown = useRef(new Animated.Value(0)).current;
  const lastContent = useRef<ReactNode>(null);
  if (visible) lastContent.current = props.children;
  if (visible && !mounted) setMounted(true);

  const hidden = useRef(onModalHide);
  useEffect(() => {
    hidden.current = onModalHide;
  });
  useEffect(() => {
    if (!mounted) return;
    const fade = Animated.timing(shown, { toValue: visible ? 1 : 0, duration: FADE_MS, useNativeDriver: nativeDriver });
    fade.start(({ finished }) => {
      if (!finished || visible) return;
      setMounted(false);
      hidden.current?.();
    });
    return () => fade.stop();
  }, [visible, mounted, shown]);

  if (!mounted) return null;
  return (
    <Modal visible transparent animationType="none" onRequestClose={onBackdropPress} statusBarTranslucent>
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: shown }]}>
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          disabled={!onBackdropPress}
          onPress={onBackdropPress}
          style={[StyleSheet.absoluteFill, { backgroundColor: ColorSet[backdropColor], opacity: backdropOpacity }]}
          testID="test-backdrop"
        />
        <View style={[styles.frame, styles[placement]]} testID={testID}>
          {lastContent.current}
        </View>
      </Animated.View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  frame: { flex: 1, pointerEvents: 'box-none' },
  center: { justifyContent: 'center', alignItems: 'center' },
  bottom: { justifyContent: 'flex-end' },
  fill: {},
});
