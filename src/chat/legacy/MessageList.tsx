/*
 * Renders a channel's messages as an inverted list, with rows for dates and events in between, and
 * lays typing, new-message, connection and editing overlays on top. On every render the view
 * derives its rows, group styles and readers from the `messages` prop. A hook holds the list's
 * handle and whether the user has scrolled away, and the two decide if a new message moves the
 * list or raises the notice. Scroll reports from the list flow back into that hook, which also
 * marks the channel as read. The outer component only merges the channel's context with its own
 * props.
 */
import { type ComponentType, memo, useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { InvertedList } from '@/ui/lists/InvertedList';
import type { InvertedListHandle } from '@/ui/lists/inverted-list';
import type { ChatChannelState } from '../client/chat-client';
import { ConnectionBanner } from '../components/ConnectionBanner';
import { DateSeparator, type DateSeparatorProps } from '../components/DateSeparator';
import { MessageNotification } from '../components/MessageNotification';
import { TypingIndicator } from '../components/TypingIndicator';
import { type ChannelContextValue, useChannelContext } from '../kit/contexts';
import type { ChatEventInfo } from '../records';
import { css } from '../theme/css';
import { useChatTheme } from '../theme/themed';
import { EventIndicator } from './EventIndicator';
import {
  type Entry,
  getGroupStyles,
  getLastReceived,
  getReadStates,
  insertDates,
  type MessageEntry,
} from './list-rules';
import { Message } from './Message';
import type { SharedMessageProps } from './message-props';

/**
 * These fields usually come from the context. They are optional, so the view also renders with
 * little more than a client, a channel and messages.
 */
type FromChannel = 'read' | 'typing' | 'online' | 'eventHistory' | 'markRead' | 'loadMore' | 'clearEditingState';

interface MessageListProps extends SharedMessageProps, Partial<Pick<ChannelContextValue, FromChannel>> {
  messages: MessageEntry[];
  loadMoreThreshold?: number;
  noGroupByUser?: boolean;
  disableWhileEditing?: boolean;
  /**
   * Several slots accept two spellings. Where both are given, the one starting with a small letter
   * wins.
   */
  DateSeparator?: ComponentType<DateSeparatorProps>;
  dateSeparator?: ComponentType<DateSeparatorProps>;
  EventIndicator?: ComponentType<{ event: ChatEventInfo }>;
  eventIndicator?: ComponentType<{ event: ChatEventInfo }>;
  HeaderComponent?: ComponentType;
  headerComponent?: ComponentType;
  TypingIndicator?: ComponentType<Pick<ChatChannelState, 'typing'> & Pick<SharedMessageProps, 'client'>>;
  EmptyStateIndicator?: ComponentType<{ listType: 'message' }>;
}

/** Scrolls to a new message. If somebody else wrote it and the user has scrolled up, it shows a notice instead. */
function useFollowing({ messages, client, channel, threadList, markRead }: MessageListProps) {
  const list = useRef<InvertedListHandle>(null);
  // A ref, because scrolling must not cause a render, and the effect below needs the value at the
  // moment a message arrives.
  const isScrolledUp = useRef(false);
  const [newMessagesNotification, setNewMessagesNotification] = useState(false);
  const newestId = messages.at(-1)?.id;
  const isMine = messages.at(-1)?.user?.id === client.userID;
  // Depends on the newest id, so older messages loaded in front or an edit of the newest one do
  // not move the list. If the user is scrolled up and somebody else writes, `follows` is false and
  // the notice appears. If the user writes, it is true, which clears the notice and scrolls down.
  useEffect(() => {
    if (!newestId) return;
    const follows = isMine || !isScrolledUp.current;
    setNewMessagesNotification(!follows);
    if (follows) list.current?.scrollToNewest();
  }, [newestId, isMine]);

  // `away` is true while the list is off its newest end. Coming back clears the notice, and marks
  // the channel as read only if something is unread, so scrolling about at the bottom sends
  // nothing. A thread leaves the channel's read state alone.
  function handleScroll(away: boolean) {
    isScrolledUp.current = away;
    if (away) return;
    setNewMessagesNotification(false);
    if (!threadList && channel.countUnread() > 0) void markRead?.();
  }

  // Leaves `isScrolledUp` as it is; that changes when the list reports its new position to
  // `handleScroll`.
  function goToNewMessages() {
    setNewMessagesNotification(false);
    list.current?.scrollToNewest();
    if (!threadList) void markRead?.();
  }
  return { list, newMessagesNotification, handleScroll, goToNewMessages };
}

/** @unused The list without the channel's context: all data comes from its props. */
export const MessageListView = memo((props: MessageListProps) => {
  // What is picked out here does not reach the rows. Everything in `shared` is spread into each
  // `Message`.
  const {
    messages,
    read,
    typing = {},
    eventHistory,
    disableWhileEditing = true,
    EmptyStateIndicator,
    ...shared
  } = props;
  const { messageList } = useChatTheme();
  // Has to stay above the early return: React needs the same hooks on each render, and an empty
  // list may fill up later.
  const { list, newMessagesNotification, handleScroll, goToNewMessages } = useFollowing(props);
  // An empty thread goes on to the list, so its header still shows.
  if (messages.length === 0 && !props.threadList) {
    return EmptyStateIndicator ? (
      <View style={styles.fill}>
        <EmptyStateIndicator listType="message" />
      </View>
    ) : null;
  }

  const DateRow = props.dateSeparator ?? props.DateSeparator ?? DateSeparator;
  const EventRow = props.eventIndicator ?? props.EventIndicator ?? EventIndicator;
  const Header = props.headerComponent ?? props.HeaderComponent;
  const Typing = props.TypingIndicator ?? TypingIndicator;
  // Oldest first. The group styles need these entries rather than the bare messages, because a
  // date or event row between two messages ends a run.
  const entries = insertDates(messages, eventHistory);
  const groupStyles = getGroupStyles(entries, props.noGroupByUser);
  const readers = getReadStates(messages, read);
  const lastReceivedId = getLastReceived(messages);

  function renderItem(entry: Entry) {
    if (entry.type === 'message.date') return <DateRow message={entry} />;
    if (entry.type === 'channel.event') return <EventRow event={entry.event} />;
    if (entry.type === 'message.read') return null;
    const { id } = entry;
    // Every row but one gets undefined as `lastReceivedId`, so when a newer message is received,
    // that prop changes only in the old and the new row.
    return (
      <View style={styles.message}>
        <Message
          {...shared}
          groupStyles={groupStyles[id]}
          lastReceivedId={id === lastReceivedId ? id : undefined}
          message={entry}
          readBy={readers[id] ?? []}
        />
      </View>
    );
  }

  // The inverted list takes the newest entry first: date, a, b becomes b, a, date. Its end is
  // therefore the oldest entry, where `loadMore` fetches more. The copy keeps `reverse` from
  // changing `entries` in place. The editing overlay comes last so that it covers everything else,
  // and pressing it ends the editing.
  return (
    <View style={styles.fill}>
      <InvertedList
        contentContainerStyle={[styles.rows, css(messageList.listContainer)]}
        data={[...entries].reverse()}
        header={Header ? <Header /> : null}
        keyExtractor={({ id }) => id}
        onEndReached={props.loadMore}
        onEndReachedThreshold={props.loadMoreThreshold}
        onScroll={handleScroll}
        ref={list}
        renderItem={renderItem}
      />
      {Object.values(typing).some(({ user }) => user.id !== props.client.userID) ? (
        <View style={[styles.typing, css(messageList.typingIndicatorContainer)]}>
          <Typing client={props.client} typing={typing} />
        </View>
      ) : null}
      {newMessagesNotification ? <MessageNotification onClick={goToNewMessages} /> : null}
      {props.online ? null : <ConnectionBanner />}
      {props.editing && disableWhileEditing ? (
        <Pressable
          accessibilityLabel="Stop editing"
          accessibilityRole="button"
          onPress={props.clearEditingState}
          style={[StyleSheet.absoluteFill, styles.dim]}
        />
      ) : null}
    </View>
  );
});

/** @unused The messages of the surrounding `Channel`. Explicit props take precedence over the context. */
export function MessageList(props: Partial<MessageListProps>) {
  // The later spread wins, even for a prop passed explicitly as undefined.
  return <MessageListView {...useChannelContext()} {...props} />;
}

/** Reactions reach this far beyond their message. It is part of the row, since a browser cuts off what leaves a row. */
const OVERHANG = 10;

/**
 * The padding that `rows` gives up is added again by `message`, so message content still starts at
 * `SectionMargin`.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: { paddingHorizontal: SectionMargin - OVERHANG },
  message: { paddingHorizontal: OVERHANG },
  typing: { position: 'absolute', bottom: 0, height: 30, paddingLeft: 16, justifyContent: 'center' },
  dim: { backgroundColor: 'rgba(0,0,0,0.4)' },
});
