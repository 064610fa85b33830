import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { type AccessibilityRole, Modal, StyleSheet, View } from 'react-native';
import { BottomInsetHandled } from '@/platform/device-shape';
import { focusFirstIn, recoverFocus } from '@/platform/focus';
import { watchHardwareBack } from '@/platform/hardware-back';
import { dismissKeyboard } from '@/platform/keyboard';
import { guardPresses, guardUncovered } from '@/platform/PressGuard';
import { system } from '@/platform/system';
import { WindowOverlay } from '@/platform/WindowOverlay';
import { useCountAsModal } from './presented-modals';

export interface ModalWindowProps {
  visible: boolean;
  /**
   * Shows this modal even while another is open. iOS never presents a second sibling modal, so it is rendered as a
   * window overlay there. That would also cover system sheets such as the photo library: use it for questions and
   * messages only.
   */
  aboveModals?: boolean;
  /** What screen readers call the modal. Each modal needs a name. */
  accessibilityLabel?: string;
  /** The view whose first control gets the initial keyboard focus. Defaults to the modal's first control. */
  firstFocus?: RefObject<View | null>;
  /** The back button of phone or browser, or Escape. Without it they do nothing. */
  onRequestClose?: () => void;
  /** Runs when the window has gone after `visible` was cleared. */
  onDismiss?: () => void;
  children: ReactNode;
}

/** A browser's modal drops its own role while another one lies above it, and falls back on this. Phones don't know it. */
const ROLE = system === 'other' ? ('dialog' as AccessibilityRole) : undefined;

/** A clear window over the whole app. It holds the focus and takes the back button. */
export function ModalWindow({ children, ...props }: ModalWindowProps) {
  // For what opens, and then for what it uncovers.
  useLayoutEffect(() => {
    guardPresses();
    return guardUncovered;
  }, []);
  const Window = props.aboveModals && system === 'ios' ? OverlayWindow : NativeModalWindow;
  return (
    <Window {...props}>
      <BottomInsetHandled value={false}>{children}</BottomInsetHandled>
    </Window>
  );
}

function OverlayWindow({ visible, onDismiss, children }: ModalWindowProps) {
  const dismissed = useEffectEvent(() => onDismiss?.());
  useEffect(() => {
    // The keyboard has a window of its own, which would cover the buttons.
    if (visible) dismissKeyboard();
    else dismissed();
  }, [visible]);
  if (!visible) return null;
  return (
    <WindowOverlay>
      {/* Keeps touches from the views around the modal's owner, as a presented modal does. */}
      <View onStartShouldSetResponder={() => true} style={StyleSheet.absoluteFill}>
        {children}
      </View>
    </WindowOverlay>
  );
}

function NativeModalWindow({
  visible,
  accessibilityLabel,
  firstFocus,
  onRequestClose,
  onDismiss,
  children,
}: ModalWindowProps) {
  const [isShown, setShown] = useState(false);
  useCountAsModal();
  const back = useEffectEvent(() => {
    onRequestClose?.();
    return true;
  });
  useEffect(() => watchHardwareBack(() => back(), 'modal'), []);

  // Waits for `onShow`, because the modal first records which element had the focus.
  useEffect(() => {
    if (isShown && firstFocus) focusFirstIn(firstFocus.current);
  }, [isShown, firstFocus]);
  // A browser may draw the window only now, when the guard has already looked for it.
  useLayoutEffect(() => {
    if (isShown) guardPresses();
  }, [isShown]);

  // The window gives the focus back to the control that opened it, but the user may have left the control's screen meanwhile.
  useEffect(() => () => queueMicrotask(recoverFocus), []);

  return (
    <Modal
      accessibilityLabel={accessibilityLabel}
      accessibilityRole={ROLE}
      animationType="none"
      navigationBarTranslucent
      onDismiss={onDismiss}
      onRequestClose={() => onRequestClose?.()}
      onShow={() => setShown(true)}
      statusBarTranslucent
      transparent
      visible={visible}
    >
      {children}
    </Modal>
  );
}
