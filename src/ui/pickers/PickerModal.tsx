import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { KitModal } from '@/ui/modal/KitModal';
import { ModalCard } from '@/ui/modal/ModalCard';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import { ClosePicker, PickerRow } from './PickerRow';

export interface PickerModalProps {
  visible: boolean;
  /** Called with false by the rows, "Cancel" and the backdrop. */
  setModalVisible: (visible: false) => void;
  title?: string;
  /** Explains the title. */
  subtext?: string;
  /** Usually `PickerModalItem` or `PickerModalCheckboxItem`. */
  children?: ReactNode;
  /** Adds the "Cancel" row. */
  cancel?: boolean;
  isCenter?: boolean;
  onModalHide?: () => void;
  /** As `onModalHide`. */
  onDismiss?: () => void;
  /** What screen readers call a sheet without a title. */
  accessibilityLabel?: string;
  accessibilityHint?: string;
}

/** The list of actions or choices that slides up from the bottom of the screen. */
export function PickerModal(props: PickerModalProps) {
  const { visible, setModalVisible, title, subtext, children, cancel = true, isCenter = false } = props;
  const { onModalHide, onDismiss, accessibilityLabel, accessibilityHint } = props;
  const afterHide = useRef<() => void>(undefined);
  const close = (next?: () => void) => {
    afterHide.current = next;
    setModalVisible(false);
  };

  return (
    <KitModal
      accessibilityLabel={accessibilityLabel || title || 'Options'}
      backdropVanishes
      onBackdropPress={() => close()}
      onModalHide={() => {
        onModalHide?.();
        onDismiss?.();
        afterHide.current?.();
        afterHide.current = undefined;
      }}
      placement={isCenter ? 'center' : 'bottom'}
      visible={visible}
    >
      <ModalCard style={{ paddingTop: title ? 16 : 8, paddingBottom: 8 }}>
        {title ? (
          <TextHead size={3} style={styles.title}>
            {title}
          </TextHead>
        ) : null}
        {subtext ? (
          <TextBody color="gray4" size={1} style={styles.subtext}>
            {subtext}
          </TextBody>
        ) : null}
        <ClosePicker value={close}>
          <ScrollView alwaysBounceVertical={false} style={styles.rows}>
            {children}
          </ScrollView>
          {cancel ? (
            <PickerRow
              accessibilityHint={accessibilityHint ? `${accessibilityHint} cancel button` : ''}
              style={styles.cancel}
            >
              <TextBody color="primary8">Cancel</TextBody>
            </PickerRow>
          ) : null}
        </ClosePicker>
      </ModalCard>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  // In a browser, a long list would squeeze a title of two lines.
  title: { flexShrink: 0, minHeight: 40, paddingHorizontal: 16 },
  subtext: { paddingHorizontal: 16, paddingBottom: 8 },
  rows: { flexGrow: 0, flexShrink: 1 },
  // Rows that are scrolled under it fade out.
  cancel: { boxShadow: `0px -16px 8px -8px ${ColorSet.white}` },
});
