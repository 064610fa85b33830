import { memo, type ReactNode, useCallback, useEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { nativeDriver, system } from '@/platform/system';
import { AndroidKeyboardAvoider } from '@/ui/keyboard/AndroidKeyboardAvoider';
import { ModalWindow, type ModalWindowProps } from './ModalWindow';

export interface KitModalProps extends Pick<ModalWindowProps, 'aboveModals' | 'accessibilityLabel' | 'firstFocus'> {
  visible: boolean;
  children?: ReactNode;
  /** A tap beside the content, the back button, or Escape. Without it the modal stays. */
  onBackdropPress?: () => void;
  /** The back button or Escape, where they do something else than a tap beside the content. */
  onRequestClose?: () => void;
  /** Runs once the modal has gone from the screen. On iOS nothing else can open before that. */
  onModalHide?: () => void;
  /** `bottom` slides its content in; `fill` leaves the whole frame to the content. */
  placement?: 'center' | 'bottom' | 'fill';
  backdropColor?: ColorKey;
  backdropOpacity?: number;
  /** The backdrop goes at once when the modal closes, while the content still moves out. */
  backdropVanishes?: boolean;
  testID?: string;
}

const FADE_MS = 200;
const SLIDE = 320;

/** While frozen, keeps what it last showed, whatever its owner draws in the meantime. */
const Freezable = memo(
  ({ children }: { isFrozen: boolean; children?: ReactNode }) => children,
  (_before, now) => now.isFrozen,
);

/**
 * The frame of every dialog, picker and sheet. While it closes, it keeps what it last showed and takes no more presses.
 * It opens again at once when its owner wants it back before it has gone.
 */
export function KitModal(props: KitModalProps) {
  const { visible, children, onBackdropPress, onModalHide, placement = 'center', accessibilityLabel, testID } = props;
  const { backdropColor = 'gray2', backdropOpacity = 0.7, backdropVanishes = false } = props;
  const { aboveModals, firstFocus, onRequestClose = onBackdropPress } = props;
  const [phase, setPhase] = useState<'open' | 'leaving' | 'gone'>(visible ? 'open' : 'gone');
  const shown = useRef(new Animated.Value(0)).current;
  if (visible && phase !== 'open') setPhase('open');

  // An owner may drop the dialog's record as soon as it closes: what the record wanted to happen afterwards still does.
  const hidden = useRef(onModalHide);
  useEffect(() => {
    if (visible || onModalHide) hidden.current = onModalHide;
  });

  const leave = useCallback(() => {
    setPhase('gone');
    hidden.current?.();
  }, []);

  useEffect(() => {
    if (phase !== 'open') return;
    const fade = Animated.timing(shown, {
      toValue: visible ? 1 : 0,
      duration: FADE_MS,
      easing: visible ? Easing.out(Easing.quad) : Easing.in(Easing.quad),
      useNativeDriver: nativeDriver,
    });
    fade.start(({ finished }) => {
      if (!finished || visible) return;
      // iOS lets nothing else open before it has taken the window away, and tells when it has. Android never tells.
      if (system === 'android') leave();
      else setPhase('leaving');
    });
    return () => fade.stop();
  }, [visible, phase, shown, leave]);

  if (phase === 'gone') return null;
  const slide = { transform: [{ translateY: shown.interpolate({ inputRange: [0, 1], outputRange: [SLIDE, 0] }) }] };
  return (
    <ModalWindow
      aboveModals={aboveModals}
      accessibilityLabel={accessibilityLabel}
      firstFocus={firstFocus}
      onDismiss={phase === 'leaving' ? leave : undefined}
      onRequestClose={visible ? onRequestClose : undefined}
      visible={phase === 'open'}
    >
      <Animated.View
        style={[StyleSheet.absoluteFill, styles.front, { opacity: shown }, placement === 'bottom' && slide]}
      >
        <AndroidKeyboardAvoider>
          <View onAccessibilityEscape={onRequestClose} style={[styles.frame, styles[placement]]} testID={testID}>
            <Freezable isFrozen={!visible}>{children}</Freezable>
          </View>
        </AndroidKeyboardAvoider>
      </Animated.View>
      {/* Behind the content, but after it for the keyboard: the content's first control takes the focus. */}
      <Animated.View style={[StyleSheet.absoluteFill, { opacity: shown }]}>
        <Pressable
          accessibilityLabel="Close"
          accessibilityRole="button"
          aria-hidden={!onBackdropPress}
          disabled={!onBackdropPress}
          onPress={onBackdropPress}
          style={{
            flex: 1,
            backgroundColor: ColorSet[backdropColor],
            opacity: backdropVanishes && !visible ? 0 : backdropOpacity,
          }}
          testID="test-backdrop"
        />
      </Animated.View>
      {visible ? null : <View style={[StyleSheet.absoluteFill, styles.shield]} testID="modal-closing" />}
    </ModalWindow>
  );
}

const styles = StyleSheet.create({
  front: { zIndex: 1, pointerEvents: 'box-none' },
  shield: { zIndex: 2 },
  frame: { flex: 1, pointerEvents: 'box-none' },
  center: { justifyContent: 'center', alignItems: 'center' },
  bottom: { justifyContent: 'flex-end' },
  fill: {},
});
