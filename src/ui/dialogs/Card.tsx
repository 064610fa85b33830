import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { ModalCard } from '@/ui/modal/ModalCard';
import { ScrollView } from '@/ui/scroll/ScrollView';
import { TextBody, TextHead } from '@/ui/text/texts';

interface CardProps {
  headerText?: string;
  text?: string;
  /** Rendered under the message, and scrolls with it. */
  details?: ReactNode;
  /** The dialog's controls: they stay in sight however long the message is. */
  children: ReactNode;
}

/** What a dialog with such a card is called: a screen reader may say nothing else of it before the button in focus. */
export const dialogName = (headerText?: string, text?: string) => [headerText, text].filter(Boolean).join('\n');

/** The white card of a centred dialog: the message with its buttons below. */
export function Card({ headerText, text, details, children }: CardProps) {
  return (
    <ModalCard style={styles.card} testID="test-confirm-modal-wrapper">
      {headerText || text || details ? (
        <ScrollView alwaysBounceVertical={false} contentContainerStyle={styles.texts} style={styles.message}>
          {headerText ? <TextHead size={3}>{headerText}</TextHead> : null}
          {text ? (
            <TextBody color="gray4" size={1}>
              {text}
            </TextBody>
          ) : null}
          {details}
        </ScrollView>
      ) : null}
      {children}
    </ModalCard>
  );
}

const styles = StyleSheet.create({
  card: { padding: 16, gap: 24 },
  message: { flexGrow: 0, flexShrink: 1 },
  texts: { gap: 8 },
});
