import { memo, type ReactNode, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Easing, Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { guardPresses } from '@/platform/PressGuard';
import { nativeDriver, system } from '@/platform/system';
import { AndroidKeyboardAvoider } from '@/ui/keyboard/AndroidKeyboardAvoider';
import { ModalWindow, type ModalWindowProps } from './ModalWindow';
import { useReducedMotion } from './use-reduced-motion';

export interface KitModalProps extends Pick<ModalWindowProps, 'aboveModals' | 'accessibilityLabel' | 'firstFocus'> {
  visible: boolean;
  children?: ReactNode;
  /** A tap beside the content, the back button, or Escape. Without it the modal stays. */
  onBackdropPress?: () => void;
  /** The back button or Escape; defaults to `onBackdropPress`. */
  onRequestClose?: () => void;
  /** Runs once the modal has gone from the screen. On iOS nothing else can open before that. */
  onModalHide?: () => void;
  /** `bottom` slides its content in; `fill` leaves the whole frame to the content. */
  placement?: 'center' | 'bottom' | 'fill';
  backdropOpacity?: number;
  /** The backdrop goes at once when the modal closes, while the content still moves out. */
  backdropVanishes?: boolean;
  testID?: string;
}

const FADE_MS = 200;
const SLIDE = 320;

/** While frozen, keeps its last rendered children and ignores new ones. */
const Freezable = memo(
  ({ children }: { isFrozen: boolean; children?: ReactNode }) => children,
  (_before, now) => now.isFrozen,
);

/**
 * The base of every dialog, picker and sheet. While closing it keeps its last content and blocks presses. If `visible`
 * is set again meanwhile, it reopens at once.
 */
export function KitModal(props: KitModalProps) {
  const { visible, children, onBackdropPress, onModalHide, placement = 'center', accessibilityLabel, testID } = props;
  const { backdropOpacity = 0.7, backdropVanishes = false } = props;
  const { aboveModals, firstFocus, onRequestClose = onBackdropPress } = props;
  const [phase, setPhase] = useState<'open' | 'leaving' | 'gone'>(visible ? 'open' : 'gone');
  const shown = useRef(new Animated.Value(0)).current;
  const slides = !useReducedMotion() && placement === 'bottom';
  if (visible && phase !== 'open') setPhase('open');

  // The parent may clear its props as soon as the modal closes, so the last `onModalHide` is kept until the fade ends.
  const hidden = useRef(onModalHide);
  useEffect(() => {
    if (visible || onModalHide) hidden.current = onModalHide;
  });

  // Its owner may bring it back with new content while it closes.
  useLayoutEffect(() => {
    if (visible) guardPresses();
  }, [visible]);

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
      // iOS cannot present anything until the modal is dismissed, so wait for `onDismiss`. Android never fires it.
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
      <Animated.View style={[StyleSheet.absoluteFill, styles.front, { opacity: shown }, slides && slide]}>
        <AndroidKeyboardAvoider>
          <View
            // Phones drop a view that only lays out, and its answer to VoiceOver with it.
            collapsable={false}
            onAccessibilityEscape={onRequestClose}
            style={[styles.frame, styles[placement]]}
            testID={testID}
          >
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
            backgroundColor: ColorSet.gray2,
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
