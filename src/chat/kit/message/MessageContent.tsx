import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { LinkedText } from '@/ui/text/LinkedText';
import { TextBody } from '@/ui/text/texts';
import { bubbleCorners } from '../../components/alignment';
import { lineOf } from '../../components/channel-list/preview-rules';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import type { MessageProps } from '../contexts';
import { MessageAttachments } from './MessageAttachments';
import { DELETED, Quote } from './Quote';
import { WaitingFiles } from './WaitingFiles';

type ContentProps = Pick<MessageProps, 'message' | 'alignment'>;

function Bubble({ message, alignment, children }: ContentProps & { children: ReactNode }) {
  const { containerInner, errorContainer } = useChatTheme().message.content;
  const failure = message.status === 'failed' && { backgroundColor: errorContainer.backgroundColor };
  return (
    <View style={[styles.bubble, styles[alignment], bubbleCorners(alignment), failure, css(containerInner)]}>
      {children}
    </View>
  );
}

/** What a message holds: the quote that it answers, its attachments, its text. */
export function MessageContent(props: ContentProps) {
  const { text, attachments, uploads, quoted_message, deleted_at } = props.message;
  const theme = useChatTheme().message;
  if (deleted_at) {
    return (
      <View
        style={[styles.bubble, styles.deleted, bubbleCorners(props.alignment), css(theme.content.deletedContainer)]}
      >
        <TextBody color="gray4" size={1} style={[styles.deletedText, css(theme.content.deletedText)]}>
          {DELETED}
        </TextBody>
      </View>
    );
  }

  const quote = quoted_message ? <Quote message={quoted_message} /> : null;
  // A long press opens the overlay, which can copy: it must not select a word too.
  const said = text || (attachments.length === 0 ? lineOf(props.message) : '');
  const words = said ? <LinkedText selectable={false} style={css(theme.text)} text={said.trim()} /> : null;
  if (attachments.length === 0) {
    return (
      <Bubble {...props}>
        {quote}
        {words}
      </Bubble>
    );
  }
  return (
    <>
      {quote ? <Bubble {...props}>{quote}</Bubble> : null}
      {uploads ? <WaitingFiles uploads={uploads} /> : <MessageAttachments {...props} />}
      {words ? <Bubble {...props}>{words}</Bubble> : null}
    </>
  );
}

const styles = StyleSheet.create({
  bubble: { maxWidth: '100%', gap: 6, paddingHorizontal: 12, paddingVertical: 7, borderColor: ColorSet.gray7 },
  left: { backgroundColor: ColorSet.white },
  right: { backgroundColor: ColorSet.gray8 },
  deleted: { backgroundColor: ColorSet.gray9 },
  deletedText: { fontStyle: 'italic' },
});
