/*
 * Draws a message's bubble with its attachments, text, reactions, replies and time, and runs the
 * two popups that belong to it. A long press opens the action sheet; choosing reactions there
 * waits for the sheet to go, measures the bubble and opens the picker at a place computed from
 * that. The place doubles as the picker's open flag: unset means closed, and while it is set the
 * reaction list is hidden. A deleted message gets a short note instead of all this.
 */
import dayjs from 'dayjs';
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { noteFailure } from '@/foundation/reporting/faults';
import { copyText } from '@/platform/clipboard';
import { dismissKeyboard } from '@/platform/keyboard';
import { appWindow } from '@/platform/window';
import { useLater } from '@/ui/page/use-later';
import { type Alignment, bubbleCorners, endsGroup } from '../components/alignment';
import { Attachment as DefaultAttachment } from '../components/attachments/Attachment';
import { FileAttachmentGroup } from '../components/attachments/FileAttachmentGroup';
import { Gallery } from '../components/attachments/Gallery';
import { sortAttachments } from '../components/attachments/kinds';
import { MessageContentContext } from '../components/contexts';
import { MessageEventInfo } from '../components/MessageEventInfo';
import { BAR_WIDTH } from '../components/reactions/ReactionBar';
import { ReactionList } from '../components/reactions/ReactionList';
import { shareCardsOf } from '../components/share-cards';
import { DELETED } from '../kit/message/Quote';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';
import { MessageActionSheet } from './MessageActionSheet';
import { hasFailed, MessageReplies, MessageStatus, MessageTextContainer } from './message-parts';
import type { LayoutProps } from './message-props';
import { sheetEntries } from './message-rules';
import { type PickerPlace, ReactionPicker } from './ReactionPicker';

/** iOS cannot open a modal until the action sheet has closed. */
const SHEET_GONE_MS = 500;

type ContentProps = LayoutProps & { alignment: Alignment };

/**
 * The inside of the bubble, in a fixed order: other attachments, files, images, then the text or
 * the share cards.
 */
function Body(props: ContentProps & { showsReactions: boolean; openThread: () => void }) {
  const { message, alignment, handleAction, Attachment = DefaultAttachment } = props;
  const { isMyMessage, MessageText, Message, openThread, handleReaction } = props;
  const { files, images, others } = sortAttachments(message.attachments);
  const cards = shareCardsOf(message);
  // Share cards take the place of the text and of the other attachments, while files and images
  // are still drawn.
  const isShare = cards.length > 0;
  // While reactions are showing, the text is styled as the top of a group, whatever its real
  // place. A failed message has its text container disabled.
  return (
    <>
      {(isShare ? [] : others).map((attachment, at) => (
        <Attachment
          actionHandler={handleAction}
          alignment={alignment}
          attachment={attachment}
          // biome-ignore lint/suspicious/noArrayIndexKey: a message never reorders its attachments
          key={`${message.id}-${at}`}
        />
      ))}
      {files.length > 0 ? <FileAttachmentGroup {...{ files, handleAction, alignment }} messageId={message.id} /> : null}
      <Gallery alignment={alignment} images={images} />
      {isShare ? null : (
        <MessageTextContainer
          {...{ message, isMyMessage, MessageText, Message, openThread, handleReaction }}
          disabled={hasFailed(message)}
          groupStyles={props.showsReactions ? ['top'] : props.groupStyles}
        />
      )}
      {cards.map((card, at) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the event's card is always before the group's
        <MessageEventInfo {...card} key={at} />
      ))}
    </>
  );
}

function MessageContentView(props: ContentProps) {
  const { message, readOnly, reactionsEnabled = true, repliesEnabled = true, MessageFooter } = props;
  const {
    colors,
    message: { content, text },
  } = useChatTheme();
  const later = useLater();
  // Refers to the view around the body alone, so the failure note and the reaction list do not
  // count in the measurement. That view is marked as not collapsable, since Android may otherwise
  // drop it from the native tree and leave nothing to measure.
  const inner = useRef<View>(null);
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [place, setPlace] = useState<PickerPlace>();
  const isMine = props.isMyMessage(message);
  const side = isMine ? 'right' : 'left';
  const packed = { alignItems: isMine ? 'flex-end' : 'flex-start' } as const;
  const grey = { color: colors.textGrey };

  // Comes after the hooks, so a message that is deleted while on screen does not change how many
  // of them run.
  if (message.deleted_at) {
    return (
      <View style={[styles.column, packed, css(content.deletedContainer)]}>
        <Text style={[grey, css(content.deletedText)]}>{DELETED}</Text>
      </View>
    );
  }

  // Both the action sheet and the reaction list lead here, so the read-only check covers the two
  // of them.
  function openReactionSelector() {
    if (readOnly) return;
    dismissKeyboard();
    // The measurement arrives in a callback, so the picker opens a moment after this function has
    // returned.
    inner.current?.measureInWindow((x, y, width) => {
      const windowWidth = Math.round(appWindow.width);
      // Distance from the window's right edge, for the user's own messages. A bubble at x 150 with
      // width 200 in a window of 390 gives 390 - 360 = 30, which is 10 beyond the bubble's edge.
      const rpRight = windowWidth - (x + width + 10);
      // Starts 10 left of the bubble, but no further right than lets the whole bar fit. If the bar
      // were 300 wide in a window of 390, an x of 120 would give 90 and not 110.
      const rpLeft = Math.min(x - 10, windowWidth - BAR_WIDTH);
      // Sits 60 above the bubble without leaving the window: a y of 200 gives 140, and a y of 40
      // gives 0. Only one of the two sides is set, the one the message is aligned to.
      setPlace({ rpTop: Math.max(0, y - 60), ...(isMine ? { rpRight } : { rpLeft }) });
    });
  }

  // The keys are the sheet's entries, as the chosen entry is looked up here directly. A new entry
  // needs its function in this object.
  const acts = {
    delete: props.handleDelete,
    // A message without text leaves the clipboard as it is.
    copy: () => message.text && copyText(message.text).catch(noteFailure),
    reactions: () => later(openReactionSelector, SHEET_GONE_MS),
  };
  // The last argument is true only if the user may both edit and delete the message.
  const entries = sheetEntries(
    props.messageActions,
    reactionsEnabled,
    props.canEditMessage() && props.canDeleteMessage(),
  );
  // With nothing to offer the handler is undefined, so a long press opens no empty sheet. The
  // context passes the same handler to the content inside.
  const onLongPress = entries.length > 0 ? () => setSheetOpen(true) : undefined;
  const latestReactions = message.latest_reactions ?? [];
  const showsReactions = reactionsEnabled && latestReactions.length > 0;
  const openThread = () => props.onThreadSelect?.(message);
  const errorLook = { padding: 5, backgroundColor: content.errorContainer.backgroundColor };
  // Time and status appear once for a group, under the message that ends it. A `MessageFooter`
  // from the props replaces them and is drawn for every message that is not deleted.
  const meta = props.groupStyles.some(endsGroup) ? (
    <View style={[styles.meta, css(content.metaContainer)]}>
      <Text style={[styles.time, grey, css(content.metaText)]}>{dayjs(message.created_at).format('h:mm A')}</Text>
      {isMine ? <MessageStatus message={message} /> : null}
    </View>
  ) : null;

  // A press on a failed message retries it with a shallow copy, and any other press goes to
  // `onMessageTouch`. The theme's container style is last in the list, so it can override the
  // error look and the pressed look.
  return (
    <MessageContentContext value={{ onLongPress }}>
      <View style={[styles.column, packed]}>
        <Pressable
          onLongPress={onLongPress}
          onPress={message.status === 'failed' ? () => props.handleRetry({ ...message }) : props.onMessageTouch}
          style={({ pressed }) => [
            styles.inner,
            packed,
            bubbleCorners(side, 'single', text),
            hasFailed(message) && errorLook,
            pressed && styles.pressed,
            readOnly && styles.untouchable,
            css(content.container),
          ]}
        >
          {message.type === 'error' ? <Text>ERROR · UNSENT</Text> : null}
          {message.status === 'failed' ? <Text>Message failed - try again</Text> : null}
          {showsReactions ? (
            <ReactionList
              {...{ latestReactions, openReactionSelector }}
              getTotalReactionCount={props.getTotalReactionCount}
              position={side}
              visible={!place}
            />
          ) : null}
          <View collapsable={false} ref={inner} style={[styles.inner, packed, css(content.containerInner)]}>
            <Body {...props} {...{ showsReactions, openThread }} />
          </View>
        </Pressable>
        {repliesEnabled ? (
          <MessageReplies isThreadList={!!props.threadList} message={message} openThread={openThread} pos={side} />
        ) : null}
        {MessageFooter ? <MessageFooter {...props} /> : meta}
      </View>
      {reactionsEnabled ? (
        <ReactionPicker
          {...place}
          emojiData={props.emojiData}
          handleDismiss={() => setPlace(undefined)}
          handleReaction={props.handleReaction}
          latestReactions={latestReactions}
          reactionCounts={message.reaction_counts}
          reactionPickerVisible={!!place}
        />
      ) : null}
      <MessageActionSheet
        entries={entries}
        onChoose={(entry) => acts[entry]()}
        onClose={() => setSheetOpen(false)}
        visible={isSheetOpen}
      />
    </MessageContentContext>
  );
}
MessageContentView.themePath = 'message.content';

/** @unused A message's bubble with all around it: reactions, replies, time, and the sheet of a long press. */
export const MessageContent = themed(MessageContentView);

/**
 * `untouchable` takes the bubble and all inside it out of touch handling when the list is
 * read-only. The inner views may fill the column, whose 250 is the limit for the whole message.
 */
const styles = StyleSheet.create({
  column: { maxWidth: 250 },
  inner: { maxWidth: '100%' },
  pressed: { opacity: 0.7 },
  untouchable: { pointerEvents: 'none' },
  meta: { flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', marginTop: 2 },
  time: { fontSize: 12 },
});
