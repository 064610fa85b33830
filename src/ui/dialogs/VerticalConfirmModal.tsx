import { Fragment, type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { KitModal, type KitModalProps } from '@/ui/modal/KitModal';
import { Card, dialogName } from './Card';

export interface VerticalConfirmModalProps extends Omit<KitModalProps, 'children'> {
  setVisible: (visible: false) => void;
  headerText?: string;
  text?: string;
  buttonText?: string;
  cancel?: boolean;
  /** The dialog stays open: its owner hides it. */
  onPress?: () => void;
  onCancel?: () => void;
  /** Stand under the main button. */
  extraButtons?: readonly ReactNode[];
}

/** A confirm dialog whose buttons stand one under the other. */
export function VerticalConfirmModal(props: VerticalConfirmModalProps) {
  const { setVisible, headerText, text, buttonText, cancel, onPress, onCancel, extraButtons = [], ...modal } = props;
  const close = () => setVisible(false);
  const harmless = useRef<View>(null);
  return (
    <KitModal
      accessibilityLabel={dialogName(headerText, text)}
      firstFocus={harmless}
      onBackdropPress={close}
      {...modal}
    >
      <Card headerText={headerText} text={text}>
        <View style={styles.column}>
          <PrimaryButton onPress={onPress} size="large" text={buttonText} />
          {extraButtons.map((button, at) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the buttons keep their places
            <Fragment key={at}>{button}</Fragment>
          ))}
          {cancel ? (
            <View ref={harmless}>
              <OutlineButton
                fullWidth
                onPress={() => {
                  onCancel?.();
                  close();
                }}
                size="large"
                text="Cancel"
              />
            </View>
          ) : null}
        </View>
      </Card>
    </KitModal>
  );
}

const styles = StyleSheet.create({ column: { gap: 16 } });
