import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ModalStatus } from '@/foundation/common/actions';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { KitModal, type KitModalProps } from '@/ui/modal/KitModal';
import { EASY_TO_PRESS, TextBody } from '@/ui/text/texts';
import { Card, dialogName } from './Card';
import { FailureDetails } from './FailureDetails';

export interface ConfirmModalProps extends ModalStatus, Omit<KitModalProps, 'children' | keyof ModalStatus> {
  /** Called with false whenever the dialog closes itself. Without it the owner clears `visible`. */
  setVisible?: (visible: boolean) => void;
}

/**
 * The dialog for a message, a question or a failure. `onBackdropPress` runs on every way out: after the pressed button's own
 * callback and before `setVisible(false)`.
 */
export function ConfirmModal(props: ConfirmModalProps) {
  const { setVisible, headerText, text, buttonText, cancel, cancelButtonText, buttonColor, bottomText, error } = props;
  const { onPress, onCancel, onBottomTextPress, onBackdropPress, ...modal } = props;
  // The first button gets the initial focus, which is "Cancel" when there is one.
  const buttons = useRef<View>(null);

  const closeAfter = (act?: () => void) => () => {
    act?.();
    onBackdropPress?.();
    setVisible?.(false);
  };

  return (
    <KitModal
      aboveModals
      firstFocus={buttons}
      accessibilityLabel={dialogName(headerText, text) || (error ? 'Error' : undefined)}
      {...modal}
      onBackdropPress={closeAfter()}
    >
      <Card details={error ? <FailureDetails error={error} /> : null} headerText={headerText} text={text}>
        <View ref={buttons} style={styles.buttons}>
          {cancel ? (
            <View style={styles.cell}>
              <OutlineButton
                onPress={closeAfter(onCancel)}
                size="large"
                testID="test-cancel-button"
                text={cancelButtonText || 'Cancel'}
              />
            </View>
          ) : null}
          <View style={styles.cell}>
            <PrimaryButton
              onPress={closeAfter(onPress)}
              size="large"
              style={buttonColor && { backgroundColor: ColorSet[buttonColor] }}
              testID="test-ok-button"
              text={buttonText || 'Ok'}
            />
          </View>
        </View>
        {bottomText ? (
          <TextBody
            color="gray4"
            onPress={onBottomTextPress && closeAfter(onBottomTextPress)}
            size={1}
            style={EASY_TO_PRESS}
            textAlign="center"
          >
            {bottomText}
          </TextBody>
        ) : null}
      </Card>
    </KitModal>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  cell: { flex: 1 },
});
