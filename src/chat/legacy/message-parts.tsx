/*
 * Draws the pieces that make up a message: the bubble with its text, the link to its replies and
 * the delivery mark. They keep no state and work from their props and the chat theme. Theme styles
 * come last in the style lists, so they override the defaults given here.
 */
import { ActivityIndicator, Pressable, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { Icon } from '@/ui/icons/Icon';
import { TextBody } from '@/ui/text/texts';
import type { Alignment } from '../components/alignment';
import type { ChatMessageInfo } from '../records';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';
import type { MessageTextProps } from './message-props';

/** @unused */
export const hasFailed = ({ type, status }: ChatMessageInfo) => type === 'error' || status === 'failed';

/**
 * Also handed to a custom `MessageText`, which can call it to draw the default text. An empty text
 * gives null.
 */
const renderText = ({ text }: ChatMessageInfo) =>
  text ? (
    <TextBody color="gray2" size={0}>
      {text.trim()}
    </TextBody>
  ) : null;

/** @unused The bubble around a message's text. */
export function MessageTextContainer(props: MessageTextProps) {
  const { message, isMyMessage, MessageText } = props;
  const { text } = useChatTheme().message;
  if (!message.text) return null;
  // Without `isMyMessage` the message counts as somebody else's and goes to the left. The user's
  // own bubble loses its fill if sending failed, which leaves only the border to mark it.
  const look: ViewStyle = isMyMessage?.(message)
    ? {
        alignSelf: 'flex-end',
        borderWidth: text.rightBorderWidth,
        borderColor: text.rightBorderColor,
        backgroundColor: hasFailed(message) ? undefined : ColorSet.gray8,
      }
    : { alignSelf: 'flex-start', borderWidth: text.leftBorderWidth, borderColor: ColorSet.gray7 };
  return (
    <View style={[styles.bubble, look, css(text)]}>
      {MessageText ? <MessageText {...props} renderText={renderText} /> : renderText(message)}
    </View>
  );
}

interface MessageRepliesProps {
  message: ChatMessageInfo;
  isThreadList: boolean;
  openThread: () => void;
  pos: Alignment;
}

/** @unused */
export function MessageReplies({
  message: { reply_count: count },
  isThreadList,
  openThread,
  pos,
}: MessageRepliesProps) {
  const {
    colors,
    message: { replies },
  } = useChatTheme();
  // A count of 0 or undefined shows nothing, and neither does a message inside a thread, where the
  // link would lead to the place the user is already in.
  if (isThreadList || !count) return null;
  const isLeft = pos === 'left';
  // The reversed row keeps the arrow on the outer side: left of the count for 'left', right of it
  // for 'right'.
  return (
    <Pressable
      accessibilityRole="button"
      onPress={openThread}
      style={[styles.replies, { flexDirection: isLeft ? 'row' : 'row-reverse' }, css(replies.container)]}
    >
      <Icon
        color="gray5"
        name="reply"
        size={14}
        style={[isLeft ? styles.arrowLeft : styles.arrowRight, css(replies.image)]}
      />
      <Text
        style={[styles.count, { color: colors.primary }, css(replies.messageRepliesText)]}
      >{`${count} ${count === 1 ? 'reply' : 'replies'}`}</Text>
    </Pressable>
  );
}

/** @unused The delivery mark. It does not tell whether anybody has read the message. */
export function MessageStatus({ message }: { message: ChatMessageInfo }) {
  const { status } = useChatTheme().message;
  // Only 'sending' is told apart. Every other status, or none, gets the same icon.
  return (
    <View style={styles.status}>
      {message.status === 'sending' ? (
        <View style={css(status.sendingContainer)}>
          <ActivityIndicator accessibilityLabel="Sending" size={10} style={css(status.sendingImage)} />
        </View>
      ) : (
        <View style={css(status.readByContainer)}>
          <Icon name="chatnoread2" size={14} />
        </View>
      )}
    </View>
  );
}

/**
 * The fixed width of `status` exceeds both the spinner's 10 and the icon's 14, so nothing beside
 * it moves when one replaces the other.
 */
const styles = StyleSheet.create({
  bubble: { maxWidth: '100%', marginTop: 2, paddingHorizontal: 12, paddingVertical: 8, borderRadius: 20 },
  replies: { alignItems: 'center', gap: 4, padding: 5 },
  count: { fontSize: 12, fontWeight: 'bold' },
  status: { width: 20, alignItems: 'center' },
  // Turned so that the arrow leads from the bubble down to the count.
  arrowLeft: { transform: [{ scale: -1 }] },
  arrowRight: { transform: [{ scaleY: -1 }] },
});
