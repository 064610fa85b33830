import { memo, type Ref, useCallback, useImperativeHandle, useMemo, useRef, useState } from 'react';
import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { InvertedList } from '@/ui/lists/InvertedList';
import type { InvertedListHandle } from '@/ui/lists/inverted-list';
import { FailedNotice, Notice } from '@/ui/page/Notice';
import { ConnectionBanner } from '../../components/ConnectionBanner';
import { DateSeparator } from '../../components/DateSeparator';
import { MessageNotification } from '../../components/MessageNotification';
import { MessageSystem } from '../../components/MessageSystem';
import { TypingIndicator } from '../../components/TypingIndicator';
import { useChannelContext, useMessagesContext } from '../contexts';
import { dayText, type Row, rowsOf } from './rows';
import { useMarkRead } from './use-mark-read';
import { useSaidMessages } from './use-said-messages';

const keyOf = ({ message }: Row) => message.id;

const MessageRow = memo(({ startsDay, ...props }: Row & { showsAuthor: boolean }) => {
  const { MessageSimple } = useMessagesContext();
  const { message } = props;
  // Wrapped in one view, because a native inverted list would reverse the order of siblings.
  return (
    <View>
      {startsDay ? <DateSeparator formatDate={dayText} message={{ date: message.created_at }} /> : null}
      {message.type === 'system' ? <MessageSystem message={message} /> : <MessageSimple {...props} />}
    </View>
  );
});

/** Holds the date in its own state, so that scrolling does not re-render the list. */
function FloatingDate({ ref }: { ref: Ref<(date: string) => void> }) {
  const { DateHeader } = useMessagesContext();
  const [date, setDate] = useState<string>();
  useImperativeHandle(ref, () => setDate, []);
  return date ? <DateHeader date={date} /> : null;
}

function OlderMessages() {
  const { hasOlder, loadMore, loadMoreFailed } = useChannelContext();
  if (!hasOlder) return null;
  if (loadMoreFailed) return <FailedNotice isRow retry={loadMore} text="Earlier messages could not be loaded." />;
  return <ActivityIndicator accessibilityLabel="Loading" color={ColorSet.gray5} style={styles.older} />;
}

interface MessageListProps {
  contentContainerStyle?: StyleProp<ViewStyle>;
  /** False while another screen covers the list; nothing is marked as read then. */
  isShown?: boolean;
}

/** The messages of the open channel, the newest at the bottom. */
export function MessageList({ contentContainerStyle, isShown = true }: MessageListProps) {
  const { client, messages, members, read, typing, online, loadMore } = useChannelContext();
  const list = useRef<InvertedListHandle>(null);
  const showDate = useRef<(date: string) => void>(null);
  const { setScrolledUp, hasNewBelow } = useMarkRead(list, isShown);
  useSaidMessages(isShown);

  const rows = useMemo(() => rowsOf({ messages, read }, client.userID), [messages, read, client]);
  const memberCount = Object.keys(members).length;
  const showsAuthor = memberCount > 2;
  const renderItem = useCallback((row: Row) => <MessageRow {...row} showsAuthor={showsAuthor} />, [showsAuthor]);

  return (
    <View style={styles.fill}>
      {rows.length > 0 ? (
        <InvertedList
          accessibilityLabel="Messages"
          contentContainerStyle={contentContainerStyle}
          data={rows}
          header={<OlderMessages />}
          keyExtractor={keyOf}
          onEndReached={loadMore}
          onScroll={setScrolledUp}
          onTopItem={({ message }) => showDate.current?.(message.created_at)}
          ref={list}
          renderItem={renderItem}
        />
      ) : (
        <View style={styles.empty}>{memberCount > 0 ? <Notice text="No messages yet." /> : null}</View>
      )}
      {/* Always there, so that the list does not move when somebody begins to type. */}
      <View style={styles.typing}>{Object.keys(typing).length > 0 ? <TypingIndicator typing={typing} /> : null}</View>
      <FloatingDate ref={showDate} />
      {hasNewBelow ? <MessageNotification onClick={() => list.current?.scrollToNewest()} /> : null}
      {online ? null : <ConnectionBanner />}
    </View>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  empty: { flex: 1, justifyContent: 'center' },
  older: { height: 48 },
  typing: { minHeight: 22 },
});
