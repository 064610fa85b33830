import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GONE_MESSAGE, REQUEST_FAILED_MESSAGE } from '@/foundation/text/messages';
import { TextBody } from '@/ui/text/texts';
import { useAlertText } from '@/ui/text/use-alert-text';

interface NoticeProps {
  text: string;
  /** A picture above the text. */
  children?: ReactNode;
  /** Screen readers say it as it appears: it answers what the user has just done, such as a search. */
  isAnswer?: boolean;
}

/** Shows on a screen or in a list that has no content. */
export function Notice({ text, children, isAnswer }: NoticeProps) {
  useAlertText(isAnswer ? text : '');
  return (
    <View accessibilityRole={isAnswer ? 'alert' : undefined} style={styles.notice}>
      {children}
      <TextBody color="gray4" textAlign="center">
        {text}
      </TextBody>
    </View>
  );
}

/**
 * Shows in place of something that was deleted, or that this user may no longer see. There is nothing to try again.
 */
export const GoneNotice = ({ text = GONE_MESSAGE }: { text?: string }) => <Notice isAnswer text={text} />;

interface FailedNoticeProps {
  retry: () => void;
  text?: string;
  /** One line beside content that is still there. */
  isRow?: boolean;
  /** There is nothing to try again: a `GoneNotice` shows instead. */
  isGone?: boolean;
}

export function FailedNotice({ retry, text = REQUEST_FAILED_MESSAGE, isRow, isGone }: FailedNoticeProps) {
  useAlertText(isGone ? '' : text);
  if (isGone) return <GoneNotice />;
  return (
    <View accessibilityRole="alert" style={isRow ? styles.row : styles.notice}>
      <TextBody
        color="gray4"
        size={isRow ? 1 : 0}
        style={isRow && styles.rowText}
        textAlign={isRow ? 'left' : 'center'}
      >
        {text}
      </TextBody>
      <Pressable accessibilityRole="button" hitSlop={8} onPress={retry} style={styles.retry}>
        <TextBody color="primary8" size={isRow ? 1 : 0} weight={1}>
          Try again
        </TextBody>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: { alignItems: 'center', gap: 16, paddingHorizontal: 24, paddingVertical: 48 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 24, paddingVertical: 4 },
  rowText: { flex: 1 },
  retry: { justifyContent: 'center', minHeight: 32 },
});
