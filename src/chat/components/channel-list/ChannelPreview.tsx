import { type ComponentType, memo, useMemo } from 'react';
import { useNow } from '@/foundation/time/use-now';
import type { ChatChannel, ChatClient } from '../../client/chat-client';
import { useChannelState } from '../../kit/use-channel-state';
import { getLatestMessage, newestOf } from './preview-rules';

/** What a row of the channel list is given. */
export interface PreviewProps {
  channel: ChatChannel;
  client: Pick<ChatClient, 'userID'> | null;
  setActiveChannel: (channel: ChatChannel) => void;
  latestMessage: ReturnType<typeof getLatestMessage>;
  unread: number;
}

interface ChannelPreviewProps extends Omit<PreviewProps, 'latestMessage' | 'unread'> {
  Preview: ComponentType<PreviewProps>;
}

/** Keeps a row's last message and unread count up to date, whichever view draws the row. */
export const ChannelPreview = memo(function LivePreview({ Preview, ...row }: ChannelPreviewProps) {
  const last = useChannelState(row.channel, ({ state }) => newestOf(state.messages));
  const unread = useChannelState(row.channel, (channel) => channel.countUnread());
  const { text, created_at } = getLatestMessage(last, useNow());
  const latestMessage = useMemo(() => ({ text, created_at }), [text, created_at]);
  return <Preview {...row} latestMessage={latestMessage} unread={unread} />;
});
