/*
 * Wraps a screen's content in a full-size view that is handed to the accessibility focus whenever
 * the route comes to the front. The same change sets off a press guard, which differs between the
 * first showing and a later return.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { giveFocusToScreen } from '@/platform/focus';
import { guardPresses, guardUncovered } from '@/platform/PressGuard';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';
import { useCountAsModal } from '@/ui/modal/presented-modals';

interface ScreenFrameProps {
  name: string;
  isInTab: boolean;
  isModal: boolean;
  children: ReactNode;
}

/**
 * Wraps every screen: moves the accessibility focus to it when it is shown, and gives it a test id with its route name.
 */
export function ScreenFrame({ name, isInTab, isModal, children }: ScreenFrameProps) {
  const frame = useRef<View>(null);
  const isInFront = useIsFocused();
  useEffect(() => (isInFront ? giveFocusToScreen(frame.current) : undefined), [isInFront]);
  const wasInFront = useRef(false);
  // A layout effect runs before the focus effect above, although it is written below it. The ref
  // outlives a loss of focus, so the first showing calls guardPresses and each later one
  // guardUncovered.
  useLayoutEffect(() => {
    if (!isInFront) return;
    if (wasInFront.current) guardUncovered();
    else guardPresses();
    wasInFront.current = true;
  }, [isInFront]);
  useCountAsModal(isModal);
  return (
    <View ref={frame} style={styles.screen} testID={`screen-${name}`}>
      <NoBottomInset when={isInTab && !isModal}>{children}</NoBottomInset>
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
