import { type ReactNode, useCallback, useEffect, useMemo, useState } from 'react';
import { noteFailure } from '@/foundation/reporting/faults';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice } from '@/ui/page/Notice';
import type { ChatChannel } from '../client/chat-client';
import type { ChatMessageInfo } from '../records';
import { useChatContext } from './Chat';
import { type ChannelViews, CurrentChannelContext, type MessageActions, MessagesContext } from './contexts';
import { DateHeader as KitDateHeader } from './list/DateHeader';
import { MessageAvatar as KitAvatar } from './message/MessageAvatar';
import { MessageSimple as KitMessage } from './message/MessageSimple';
import { useMessageOverlay } from './overlay/use-message-overlay';
import { useChannelDraft } from './use-channel-draft';
import { useEventHistory, useOnline } from './use-channel-events';
import { useChannelState } from './use-channel-state';

interface ChannelProps extends Partial<ChannelViews> {
  /** Change the component's `key` with the channel, so that nothing of the former one stays. */
  channel: ChatChannel;
  messageActions?: MessageActions;
  children?: ReactNode;
}

const NoStatus = () => null;
const answerOrCopy: MessageActions = () => ['quotedReply', 'copyMessage'];

/** Loads a channel that the client does not hold yet, and tries again when the connection comes back. */
function useWatch(channel: ChatChannel, isLoaded: boolean, online: boolean) {
  const [hasFailed, setFailed] = useState(false);
  const watch = useCallback(() => {
    setFailed(false);
    channel.watch().catch((error) => {
      noteFailure(error);
      setFailed(true);
    });
  }, [channel]);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the connection is a reason to try
  useEffect(() => {
    if (!isLoaded) watch();
  }, [isLoaded, online, watch]);
  return { hasFailed, watch };
}

/** Provides one channel's state and operations to the message list and the input inside it. */
export function Channel(props: ChannelProps) {
  const { channel, messageActions = answerOrCopy, children } = props;
  const { MessageSimple = KitMessage, MessageAvatar = KitAvatar } = props;
  const { MessageStatus = NoStatus, DateHeader = KitDateHeader } = props;
  const { client } = useChatContext();
  const online = useOnline(client);
  const eventHistory = useEventHistory(client, channel);
  useEffect(() => channel.keepPlace(), [channel]);

  // Nobody may be left in a chat that the user is no longer in either.
  const isLoaded = useChannelState(channel, ({ state }) => state.isRemoved || Object.keys(state.members).length > 0);
  const { hasFailed, watch } = useWatch(channel, isLoaded, online);
  // A new client reloads the channel. The children stay mounted meanwhile, so that the keyboard stays open.
  const [wasLoaded, setWasLoaded] = useState(isLoaded);
  if (isLoaded && !wasLoaded) setWasLoaded(true);

  const [editing, setEditing] = useState<ChatMessageInfo | false>(false);
  const { unsent } = client;
  const quoted = useChannelDraft(unsent, channel.id, (draft) => draft.quoted);
  // The quoted message's current version: it may have been deleted since.
  const quotedMessage = useChannelState(
    channel,
    ({ state }) => quoted && (state.messages.find(({ id }) => id === quoted.id) ?? quoted),
  );
  const [loadMoreFailed, setLoadMoreFailed] = useState(false);
  const setQuoted = useCallback(
    (message?: ChatMessageInfo) => unsent.changeDraft(channel.id, { quoted: message }),
    [unsent, channel],
  );
  const openOverlay = useMessageOverlay(channel, messageActions, setQuoted);

  const operations = useMemo(
    () => ({
      markRead: () => channel.markRead().catch(noteFailure),
      loadMore: () => {
        setLoadMoreFailed(false);
        return channel.loadOlder().catch((error) => {
          noteFailure(error);
          setLoadMoreFailed(true);
        });
      },
      // A failed message shows its own error in the list.
      retrySendMessage: (message: ChatMessageInfo) => void channel.sendMessage(message).catch(noteFailure),
      setEditingState: setEditing,
      clearEditingState: () => setEditing(false),
      clearQuotedMessage: () => setQuoted(undefined),
    }),
    [channel, setQuoted],
  );
  const { retrySendMessage } = operations;
  const forMessages = useMemo(
    () => ({ channel, retrySendMessage, openOverlay, MessageSimple, MessageAvatar, MessageStatus, DateHeader }),
    [channel, retrySendMessage, openOverlay, MessageSimple, MessageAvatar, MessageStatus, DateHeader],
  );
  const current = useMemo(
    () => ({ ...operations, client, channel, online, eventHistory, editing, quotedMessage, loadMoreFailed }),
    [operations, client, channel, online, eventHistory, editing, quotedMessage, loadMoreFailed],
  );

  const failure = hasFailed && !isLoaded ? <FailedNotice isRow={wasLoaded} retry={watch} /> : null;
  if (!wasLoaded) return failure ?? <PageLoader />;
  return (
    <CurrentChannelContext value={current}>
      {failure}
      <MessagesContext value={forMessages}>{children}</MessagesContext>
    </CurrentChannelContext>
  );
}
