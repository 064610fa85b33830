import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { useWindowInsets } from '@/platform/device-shape';
import { KitModal } from '@/ui/modal/KitModal';

export interface SheetProps {
  visible: boolean;
  /** The sheet cannot be dismissed while a request is pending. */
  pending: boolean;
  onClose: () => void;
  onModalHide?: () => void;
}

/** The white panel at the bottom edge that holds the steps of an answer. */
export function ConfirmGoingModal(props: SheetProps & { accessibilityLabel: string; children: ReactNode }) {
  const { pending, onClose, children, ...modal } = props;
  const paddingBottom = Math.max(SectionMargin, useWindowInsets().bottom + 8);
  return (
    <KitModal {...modal} onBackdropPress={pending ? undefined : onClose} placement="bottom">
      <View style={[styles.panel, { paddingBottom }]}>{children}</View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  panel: { padding: SectionMargin, borderTopLeftRadius: 8, borderTopRightRadius: 8, backgroundColor: ColorSet.white },
});
