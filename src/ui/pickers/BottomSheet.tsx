import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useWindowInsets } from '@/platform/device-shape';
import { appWindow } from '@/platform/window';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { NoBottomInset } from '@/ui/layout/NoBottomInset';
import { KitModal } from '@/ui/modal/KitModal';
import { TextBody } from '@/ui/text/texts';
import { dragged, useDrag } from './use-drag';

export interface BottomSheetProps {
  visible: boolean;
  /** Called to hide the sheet. */
  closeModal: () => void;
  /** What screen readers call the sheet. */
  accessibilityLabel?: string;
  /** The height at rest, without the safe-area inset below it; no more than an expanded sheet has. */
  height?: number;
  /** As high as the window allows, under a header with a close button. */
  large?: boolean;
  contentContainerStyle?: StyleProp<ViewStyle>;
  onModalHide?: () => void;
  children?: ReactNode;
}

const MOVE_MS = 200;
/** What stays free above an expanded sheet, and above a large one. */
const EXPANDED_TOP = 80;
const LARGE_TOP = 40;
/** An expanded sheet that is let go lower than this shrinks again. */
const SHRINK_TOP = 120;
const SLACK = 20;
/** Of the strip above the content, unless the sheet is a large one. */
export const HANDLE_HEIGHT = 20;

/** A sheet at the bottom edge. Its head can be dragged: up to expand the sheet, down to close it. */
export function BottomSheet(props: BottomSheetProps) {
  const {
    visible,
    closeModal,
    large = false,
    accessibilityLabel = large ? 'Choose Community' : 'Options',
    contentContainerStyle,
    onModalHide,
    children,
  } = props;
  const insets = useWindowInsets();
  const rest = Math.min((props.height ?? 300) + insets.bottom, appWindow.height - EXPANDED_TOP);
  const height = useRef(new Animated.Value(rest)).current;
  const isExpanded = useRef(false);

  useEffect(() => {
    if (!visible) return;
    isExpanded.current = false;
    height.setValue(rest);
  }, [visible, rest, height]);

  const moveTo = (toValue: number) => {
    isExpanded.current = toValue !== rest;
    Animated.timing(height, { toValue, duration: MOVE_MS, useNativeDriver: false }).start();
  };

  const drag = useDrag({
    start: () => {
      let current = rest;
      height.stopAnimation((value) => {
        current = value;
      });
      return large ? LARGE_TOP : appWindow.height - current;
    },
    move: (top) => height.setValue(appWindow.height - top),
    end: (top) => {
      const restTop = appWindow.height - rest;
      if (top > restTop + (isExpanded.current ? 0 : SLACK)) closeModal();
      else if (!isExpanded.current) moveTo(appWindow.height - EXPANDED_TOP);
      else if (top > SHRINK_TOP) moveTo(rest);
    },
  });

  return (
    <KitModal
      accessibilityLabel={accessibilityLabel}
      onBackdropPress={closeModal}
      onModalHide={onModalHide}
      placement="bottom"
      visible={visible}
    >
      <Animated.View
        style={[
          styles.sheet,
          {
            height: large ? appWindow.height - LARGE_TOP : height,
            marginTop: insets.top,
            paddingBottom: insets.bottom,
          },
          contentContainerStyle,
        ]}
      >
        {large ? (
          <View {...drag} style={[styles.header, dragged]} testID="test-sheet-head">
            <HeaderPopupCloseButton onPress={closeModal} />
            <TextBody style={{ flexShrink: 1 }} textAlign="center">
              Choose Community
            </TextBody>
            <View style={{ width: 20 }} />
          </View>
        ) : (
          <View {...drag} style={[styles.strip, dragged]} testID="test-sheet-head">
            <View style={styles.handle} />
          </View>
        )}
        <NoBottomInset>{children}</NoBottomInset>
      </Animated.View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  sheet: {
    width: '100%',
    flexShrink: 1,
    overflow: 'hidden',
    borderTopLeftRadius: 8,
    borderTopRightRadius: 8,
    backgroundColor: ColorSet.white,
  },
  strip: { justifyContent: 'center', alignItems: 'center', width: '100%', height: HANDLE_HEIGHT },
  handle: { width: 36, height: 4, borderRadius: 2, backgroundColor: ColorSet.gray4 },
  header: {
    flexDirection: 'row',
    justifyContent: 'space-between',
    alignItems: 'center',
    minHeight: 56,
    paddingHorizontal: SectionMargin,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
});
