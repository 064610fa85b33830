import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { HeaderPopupCloseButton } from '@/ui/header/HeaderPopupCloseButton';
import { TextInput } from '@/ui/inputs/TextInput';
import { PageModal } from '@/ui/modal/PageModal';
import { useFocusOnOpen } from '@/ui/modal/use-focus-on-open';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { LiveArea } from '@/ui/text/LiveArea';
import { TextBody, TextHead } from '@/ui/text/texts';
import { useLiveText } from '@/ui/text/use-live-text';

export const CODE_LENGTH = 6;

interface CodeEntryProps {
  /** The lines shown above the boxes. */
  heading: string[];
  code: string;
  setCode: (code: string) => void;
  /** Shown under the boxes, which it turns red. */
  errorMessage?: string;
  /** Called when the user taps the boxes, for instance to correct a wrong code. */
  onPressBoxes?: () => void;
  close: () => void;
  /** Under the boxes. */
  children?: ReactNode;
}

interface CodeEntryModalProps extends CodeEntryProps {
  visible: boolean;
  onModalHide?: () => void;
}

/** The page on which the user types the six digits that came by e-mail. */
export function CodeEntryModal({ visible, onModalHide, ...entry }: CodeEntryModalProps) {
  return (
    <PageModal accessibilityLabel="Enter the code" onClose={entry.close} onModalHide={onModalHide} visible={visible}>
      <CodeEntry {...entry} />
    </PageModal>
  );
}

function CodeEntry({ heading, code, setCode, errorMessage, onPressBoxes, close, children }: CodeEntryProps) {
  const input = useFocusOnOpen();
  useLiveText(errorMessage);
  const underline = (index: number) => {
    if (errorMessage) return ColorSet.error;
    return index < code.length ? ColorSet.gray2 : ColorSet.gray7;
  };
  return (
    <ScrollView contentContainerStyle={styles.page} keyboardShouldPersistTaps="handled">
      <View style={styles.close}>
        <HeaderPopupCloseButton onPress={close} />
      </View>
      <View>
        {heading.map((line) => (
          <TextHead key={line} size={3} textAlign="center">
            {line}
          </TextHead>
        ))}
      </View>
      {/* On a phone the text field gets the tap; in a browser this wrapper does. */}
      <Pressable accessible={false} onPress={onPressBoxes} style={styles.boxes} tabIndex={-1}>
        {Array.from({ length: CODE_LENGTH }, (_, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: the boxes keep their places
          <View aria-hidden key={index} style={[styles.box, { borderBottomColor: underline(index) }]}>
            <TextHead size={1}>{code[index]}</TextHead>
          </View>
        ))}
        <TextInput
          accessibilityLabel="6 digit code"
          autoComplete="one-time-code"
          caretHidden
          keyboardType="number-pad"
          maxLength={CODE_LENGTH}
          onChangeText={setCode}
          onPress={onPressBoxes}
          ref={input}
          style={styles.input}
          value={code}
        />
      </Pressable>
      <LiveArea>
        {errorMessage ? (
          <TextBody color="error" size={1} textAlign="center">
            {errorMessage}
          </TextBody>
        ) : null}
      </LiveArea>
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { gap: 24, padding: SectionMargin },
  close: { alignItems: 'flex-start' },
  boxes: { flexDirection: 'row', justifyContent: 'center', gap: 12 },
  box: { width: 30, height: 42, alignItems: 'center', justifyContent: 'center', borderBottomWidth: 2 },
  // An invisible input covers the boxes: on Android only a tap on the input itself reopens a dismissed keyboard.
  input: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    padding: 0,
    color: 'transparent',
    // iOS sends no touches to a fully transparent view.
    opacity: 0.02,
    // Squeeze the digits against the left edge, so that a tap puts the caret after them.
    fontSize: 16,
    letterSpacing: -8,
  },
});
