/*
 * Shows a bottom sheet with a button for each entry and a Cancel button under them. Choosing,
 * cancelling and pressing the backdrop all end in `onClose`, but the caller owns the visibility,
 * so the sheet stays until `visible` turns false. Theme styles come last in each list and win over
 * the local ones.
 */
import { Pressable, StyleSheet, Text } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { KitModal } from '@/ui/modal/KitModal';
import { ModalCard } from '@/ui/modal/ModalCard';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';
import { SHEET_TITLES, type SheetEntry } from './message-rules';

interface MessageActionSheetProps {
  visible: boolean;
  /**
   * Shown in this order and used as React keys, so an entry must not repeat.
   */
  entries: SheetEntry[];
  onChoose: (entry: SheetEntry) => void;
  /** Called after every choice, too. */
  onClose: () => void;
}

/** @unused What a long press on a message opens. */
export function MessageActionSheet({ visible, entries, onChoose, onClose }: MessageActionSheetProps) {
  const { buttonContainer, buttonText, cancelButtonContainer, cancelButtonText } = useChatTheme().message.actionSheet;
  return (
    <KitModal accessibilityLabel="Message actions" onBackdropPress={onClose} placement="bottom" visible={visible}>
      <ModalCard>
        {entries.map((entry) => (
          <Pressable
            accessibilityRole="button"
            key={entry}
            onPress={() => {
              // The choice is reported while the sheet is still open. A handler that wants to open
              // another modal has to wait until the sheet has gone.
              onChoose(entry);
              onClose();
            }}
            style={[styles.button, styles.ruled, css(buttonContainer)]}
          >
            <Text style={[styles.title, css(buttonText)]}>{SHEET_TITLES[entry]}</Text>
          </Pressable>
        ))}
        <Pressable accessibilityRole="button" onPress={onClose} style={[styles.button, css(cancelButtonContainer)]}>
          <Text style={[styles.title, styles.cancel, css(cancelButtonText)]}>Cancel</Text>
        </Pressable>
      </ModalCard>
    </KitModal>
  );
}

/**
 * Only the entries take the ruled line; Cancel ends the card without one.
 */
const styles = StyleSheet.create({
  button: { height: 50, alignItems: 'center', justifyContent: 'center' },
  ruled: { borderBottomWidth: 1, borderColor: ColorSet.gray8 },
  title: { color: ColorSet.tertiary1, fontSize: 18 },
  cancel: { color: ColorSet.primary7 },
});
