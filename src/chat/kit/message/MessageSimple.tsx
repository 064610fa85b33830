/*
 * Lays out one message of the list: an author line, a row with avatar slot, pressable bubble and
 * actions button, and a footer. The message, its alignment and its place in a group come in as
 * props, while the avatar, the status mark and the functions that open the overlay and resend come
 * from the messages context. One memoized long-press handler serves the bubble, the reaction list,
 * the actions button and, through a context, the content inside. A failed message turns a press
 * into a retry, and one being sent is dimmed and offers no overlay.
 */
import dayjs from 'dayjs';
import { useMemo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { dismissKeyboard } from '@/platform/keyboard';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';
import { endsGroup, startsGroup } from '../../components/alignment';
import { nameOf } from '../../components/channel-kinds';
import { MessageContentContext } from '../../components/contexts';
import { totalReactionCount } from '../../components/reactions/emoji';
import { ReactionList } from '../../components/reactions/ReactionList';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import { type MessageProps, useMessagesContext } from '../contexts';
import { MessageContent } from './MessageContent';

/**
 * The avatar column keeps this width even where no avatar is drawn, so the bubbles of a run line
 * up. The margins of author and footer derive from it.
 */
const AVATAR = 32;

export const MESSAGE_FAILED = 'Message failed - try again';

/** Opens the overlay without a long press: screen readers find it, and it becomes visible on keyboard focus. */
function ActionsButton({ onPress }: { onPress: () => void }) {
  // Only the icon depends on focus. The button itself stays mounted, and the minimum size in its
  // style keeps it from collapsing while it is empty.
  const [hasFocus, setFocus] = useState(false);
  return (
    <Pressable
      accessibilityLabel="Message actions"
      accessibilityRole="button"
      onBlur={() => setFocus(false)}
      onFocus={() => setFocus(true)}
      onPress={onPress}
      style={styles.actions}
    >
      {hasFocus ? <Icon name="iconFilledGray2NavigationMorethreedot" size={20} /> : null}
    </Pressable>
  );
}

/**
 * The cases are tried in order: retry for a failed message, then the upload note, then time and
 * status. The first two come before the group check, so they also show in the middle of a run,
 * where the time is left out.
 */
function Footer({ message, alignment, groupStyle, readBy }: MessageProps) {
  const { MessageStatus, retrySendMessage } = useMessagesContext();
  if (message.status === 'failed') {
    return (
      <Pressable accessibilityRole="button" hitSlop={8} onPress={() => retrySendMessage(message)} style={styles.footer}>
        <Icon name="failed" size={14} />
        <TextCaption color="primary7" size={1}>
          {MESSAGE_FAILED}
        </TextCaption>
      </Pressable>
    );
  }
  // Files take their time; a text is gone before anybody could read this.
  if (message.status === 'sending' && message.uploads?.length) {
    return (
      <TextCaption size={1} style={styles.footer}>
        Sending ...
      </TextCaption>
    );
  }
  if (!endsGroup(groupStyle)) return null;
  const isPreview = message.type === 'ephemeral';
  return (
    <View style={styles.footer}>
      <TextCaption size={1}>
        {isPreview ? 'Only visible to you' : dayjs(message.created_at).format('h:mm A')}
      </TextCaption>
      {alignment === 'right' && !isPreview && !message.deleted_at ? <MessageStatus {...{ message, readBy }} /> : null}
    </View>
  );
}

/** One message with all around it: author, reactions, time and delivery mark. */
export function MessageSimple(props: MessageProps) {
  const { message, alignment, groupStyle, showsAuthor, content } = props;
  const { MessageAvatar, openOverlay, retrySendMessage } = useMessagesContext();
  const theme = useChatTheme().message;
  const { status } = message;
  const reactions = message.latest_reactions ?? [];
  const isLeft = alignment === 'left';
  const side = isLeft ? styles.left : styles.right;

  // A failed message passes this test, so a long press still opens the overlay for it while a
  // plain press retries.
  const hasActions = status !== 'sending' && message.type !== 'ephemeral' && !message.deleted_at;
  // This object is a context value, so a new one on each render would re-render its consumers.
  // Without actions the handler is undefined rather than an empty function, which is also what
  // hides the actions button below.
  const presses = useMemo(
    () => ({ onLongPress: hasActions ? () => openOverlay(message) : undefined }),
    [hasActions, openOverlay, message],
  );
  const { onLongPress } = presses;
  // Either false, with no reactions, or the total; a total of 0 hides the list just as false does.
  const reactionCount = reactions.length > 0 && totalReactionCount(message.reaction_counts);

  return (
    <View style={[side, endsGroup(groupStyle) ? styles.last : styles.inRun, css(theme.container)]} testID="message">
      {showsAuthor && isLeft && startsGroup(groupStyle) ? (
        <TextCaption numberOfLines={1} size={1} style={styles.author}>
          {nameOf(message.user)}
        </TextCaption>
      ) : null}
      <View style={[styles.row, !isLeft && styles.mirrored]}>
        <View style={styles.avatar}>{endsGroup(groupStyle) ? <MessageAvatar message={message} /> : null}</View>
        <Pressable
          accessible={false}
          onLongPress={onLongPress}
          onPress={status === 'failed' ? () => retrySendMessage(message) : dismissKeyboard}
          style={[styles.content, side, status === 'sending' && styles.sending, css(theme.content.container)]}
          tabIndex={-1}
        >
          {reactionCount ? (
            <ReactionList
              getTotalReactionCount={() => reactionCount}
              latestReactions={reactions}
              openReactionSelector={onLongPress}
              position={alignment}
              visible
            />
          ) : null}
          <MessageContentContext value={presses}>
            {content ?? <MessageContent alignment={alignment} message={message} />}
          </MessageContentContext>
        </Pressable>
        {onLongPress ? <ActionsButton onPress={onLongPress} /> : null}
      </View>
      <Footer {...props} />
    </View>
  );
}

/**
 * Where the bubble starts: 32 for the avatar and 6 for the gap make 38. Author and footer add 4
 * more, so they begin at 42, slightly inside the bubble's edge.
 */
const BESIDE_AVATAR = AVATAR + 6;

/**
 * The footer has its margin on both sides, so one style serves left and right messages. The row's
 * gap works out to 6 again.
 */
const styles = StyleSheet.create({
  left: { alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  inRun: { marginBottom: 2 },
  last: { marginBottom: 10 },
  author: { maxWidth: '80%', marginBottom: 4, marginLeft: BESIDE_AVATAR + 4 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: BESIDE_AVATAR - AVATAR, width: '100%' },
  mirrored: { flexDirection: 'row-reverse' },
  avatar: { width: AVATAR },
  content: { flexShrink: 1, maxWidth: 270, gap: 2, cursor: 'auto' },
  sending: { opacity: 0.6 },
  actions: { alignSelf: 'center', minWidth: 8, minHeight: 20 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 4, marginTop: 4, marginHorizontal: BESIDE_AVATAR + 4 },
});
