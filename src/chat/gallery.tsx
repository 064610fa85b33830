import { View } from 'react-native';
import type { Sample } from '@/ui/gallery/sample';
import { CustomChatInput } from './legacy/CustomChatInput';
import { MessageListView } from './legacy/MessageList';
import type { SharedMessageProps } from './legacy/message-props';
import type { ChatMessageInfo } from './records';

const nothing = async () => undefined;
const me = { id: '1', name: 'Maya', image: '', role: 'user', total_unread_count: 0 };
const ana = { id: '2', name: 'Ana', image: '' };
const sent = { type: 'regular' as const, attachments: [], created_at: '2021-01-05T15:05:00Z' };
const messages: ChatMessageInfo[] = [
  { ...sent, id: 'a', user: ana, text: 'Who brings the ball?', reply_count: 2 },
  { ...sent, id: 'b', user: me, text: 'I do.' },
  { ...sent, id: 'c', user: me, text: 'And the bibs.', status: 'failed' },
];
const client = { user: me, userID: me.id, deleteMessage: nothing, flagMessage: nothing, muteUser: nothing };
const channel: SharedMessageProps['channel'] = {
  cid: 'messaging:sample',
  data: { id: 'sample', type: 'messaging', cid: 'messaging:sample', member_count: 3 },
  state: { messages, hasOlder: false, members: {}, read: {}, typing: {} },
  config: { reactions: true, replies: true, commands: [] },
  countUnread: () => 0,
  sendAction: nothing,
  sendReaction: nothing,
  deleteReaction: nothing,
};

export const samples: Sample[] = [
  {
    title: 'Legacy MessageList',
    draw: () => (
      <View style={{ height: 420 }}>
        <MessageListView {...{ client, channel, messages }} online />
      </View>
    ),
  },
  { title: 'CustomChatInput', draw: () => <CustomChatInput channel={{ keystroke: nothing }} sendMessage={nothing} /> },
];
