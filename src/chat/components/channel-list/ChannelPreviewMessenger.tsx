import { memo } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useChannelState } from '../../kit/use-channel-state';
import { css } from '../../theme/css';
import { themed, useChatTheme } from '../../theme/themed';
import { NOBODY, namesOf, otherUsers } from '../channel-kinds';
import { ChannelAvatar } from './ChannelAvatar';
import type { PreviewProps } from './ChannelPreview';

function ChannelRow({ channel, client, setActiveChannel, latestMessage, unread }: PreviewProps) {
  const theme = useChatTheme().channelPreview;
  const { name, image } = useChannelState(channel, ({ data }) => data);
  const members = useChannelState(channel, ({ state }) => state.members);
  const messages = useChannelState(channel, ({ state }) => state.messages);
  const others = name ? [] : otherUsers({ cid: channel.cid, state: { members, messages } }, client?.userID);
  const title = name || namesOf(others) || NOBODY;
  const fontWeight = unread > 0 ? theme.message.unreadFontWeight : theme.message.fontWeight;
  return (
    <Pressable
      accessibilityLabel={[title, unread > 0 && `${unread} unread`, latestMessage.text, latestMessage.created_at]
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
          <Text numberOfLines={name ? 2 : 1} style={[styles.title, css(theme.title)]}>
            {title}
          </Text>
          <Text style={[styles.date, css(theme.date)]}>{latestMessage.created_at}</Text>
        </View>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.message, { fontWeight }, css(theme.message)]}>
            {latestMessage.text}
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
}
ChannelRow.themePath = 'channelPreview';

/** A channel's row: picture, title, last message and unread count. */
export const ChannelPreviewMessenger = memo(themed(ChannelRow));

const styles = StyleSheet.create({
  row: { flexDirection: 'row', padding: 10 },
  details: { flex: 1, marginLeft: 10, paddingBottom: 10, borderBottomWidth: 1, borderBottomColor: ColorSet.gray8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 6, minHeight: 22 },
  title: { flexShrink: 1, maxWidth: '83%', fontSize: 16, textAlign: 'left', fontWeight: '500', color: ColorSet.gray1 },
  date: { fontSize: 12, color: '#767676' },
  message: { flexShrink: 1, width: '80%', fontSize: 14, textAlign: 'left', color: ColorSet.gray4 },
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
