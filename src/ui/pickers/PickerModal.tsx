import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { KitModal } from '@/ui/modal/KitModal';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';
import { ColorSet } from '@/ui/tokens/colors';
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
  accessibilityHint?: string;
}

/** The list of actions or choices that slides up from the bottom of the screen. */
export function PickerModal(props: PickerModalProps) {
  const { visible, setModalVisible, title, subtext, children, cancel = true, isCenter = false } = props;
  const { onModalHide, onDismiss, accessibilityHint } = props;
  const close = () => setModalVisible(false);

  return (
    <KitModal
      accessibilityLabel={title}
      backdropVanishes
      onBackdropPress={close}
      onModalHide={() => {
        onModalHide?.();
        onDismiss?.();
      }}
      placement={isCenter ? 'center' : 'bottom'}
      visible={visible}
    >
      <View style={styles.margin}>
        <View style={[styles.card, { paddingTop: title ? 16 : 8 }]}>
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
              <PickerRow accessibilityHint={accessibilityHint ? `${accessibilityHint} cancel button` : ''}>
                <TextBody color="primary8">Cancel</TextBody>
              </PickerRow>
            ) : null}
          </ClosePicker>
        </View>
      </View>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  margin: { width: '100%', maxHeight: '100%', padding: SectionMargin, pointerEvents: 'box-none' },
  card: { width: '100%', flexShrink: 1, paddingBottom: 8, borderRadius: 4, backgroundColor: ColorSet.white },
  title: { minHeight: 40, paddingHorizontal: 16 },
  subtext: { paddingHorizontal: 16, paddingBottom: 8 },
  rows: { flexGrow: 0, flexShrink: 1 },
});
