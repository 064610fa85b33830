import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import type { ChatChannel } from '../../client/chat-client';
import { useChatContext } from '../../kit/Chat';
import { useChannelState } from '../../kit/use-channel-state';
import { css } from '../../theme/css';
import { useChatTheme } from '../../theme/themed';
import { ChannelAvatar } from './ChannelAvatar';
import { getLatestMessage, namesOf, otherUsers } from './preview-rules';

export interface ChannelPreviewProps {
  channel: ChatChannel;
  setActiveChannel: (channel: ChatChannel) => void;
}

/** A channel's row. It follows the channel by itself: name, members, last message and unread count. */
export const ChannelPreviewMessenger = memo(function ChannelRow({ channel, setActiveChannel }: ChannelPreviewProps) {
  const { client } = useChatContext();
  const theme = useChatTheme().channelPreview;
  const { name, image } = useChannelState(channel, ({ data }) => data);
  const members = useChannelState(channel, ({ state }) => state.members);
  const latest = getLatestMessage(useChannelState(channel, ({ state }) => state.messages.at(-1)));
  const unread = useChannelState(channel, () => channel.countUnread());
  const others = name ? [] : otherUsers(members, client.userID);
  const title = name || namesOf(others);
  const fontWeight = unread > 0 ? theme.message.unreadFontWeight : theme.message.fontWeight;
  return (
    <Pressable
      accessibilityLabel={[title, unread > 0 && `${unread} unread`, latest.text, latest.created_at]
        .filter(Boolean)
        .join(', ')}
      accessibilityRole="button"
      onPress={() => setActiveChannel(channel)}
      style={[styles.row, css(theme.container)]}
      testID="channel-row"
    >
      <ChannelAvatar image={image} others={others} />
      <View style={[styles.details, css(theme.details)]}>
        <View style={[styles.line, css(theme.detailsTop)]}>
          <Text numberOfLines={1} style={[styles.title, css(theme.title)]}>
            {title}
          </Text>
          <Text style={[styles.date, css(theme.date)]}>{latest.created_at}</Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.message, { fontWeight }, css(theme.message)]}>
            {latest.text}
          </Text>
          {unread > 0 ? (
            <View style={styles.badge}>
              <Text numberOfLines={1} style={styles.count}>
                {unread}
              </Text>
            </View>
          ) : null}
        </View>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: 10 },
  details: { flex: 1, marginLeft: 10, paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: ColorSet.gray8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6, minHeight: 22 },
  title: { flexShrink: 1, maxWidth: '83%', fontSize: 16, fontWeight: '500', color: ColorSet.gray1 },
  date: { fontSize: 12, color: '#767676' },
  message: { flexShrink: 1, width: '80%', fontSize: 14, color: ColorSet.gray4 },
  badge: {
    height: 22,
    minWidth: 22,
    maxWidth: 66,
    borderRadius: 11,
    justifyContent: 'center',
    backgroundColor: ColorSet.secondary9,
  },
  count: { paddingHorizontal: 7, fontSize: 12, textAlign: 'center', color: ColorSet.white },
});
