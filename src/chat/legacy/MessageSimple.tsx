/*
 * Lays out one message as a row with an optional avatar, an optional author's name and the
 * content. System messages leave early for a component of their own. The side comes from
 * `forceAlign` or from who wrote the message, and the group styles then decide on the picture, the
 * name and the gap below. The avatar, shown on the left side only, puts its user into the store as
 * the selected member.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useAppDispatch } from '@/foundation/store/hooks';
import { TextCaption } from '@/ui/text/texts';
import { dispatchSetChannelSelectedMember } from '../actions';
import { Avatar } from '../components/Avatar';
import { endsGroup, startsGroup } from '../components/alignment';
import { isPrivateChannel, nameOf } from '../components/channel-kinds';
import { MessageSystem } from '../components/MessageSystem';
import { css } from '../theme/css';
import { themed, useChatTheme } from '../theme/themed';
import { MessageContent } from './MessageContent';
import type { LayoutProps } from './message-props';

/** Opens the member menu. Only a group's first message shows the picture; the others show a spacer. */
function MessageAvatar({ message, isMyMessage, groupStyles, channel }: LayoutProps) {
  const dispatch = useAppDispatch();
  const { avatarWrapper } = useChatTheme().message;
  const { user } = message;
  const name = nameOf(user);
  const marginTop = groupStyles.includes('top') && !isPrivateChannel(channel) ? 20 : 0;
  // Without a user the press does nothing. The spacer is as wide as the picture, so the bubbles of
  // one run stay in line.
  return (
    <Pressable
      accessibilityLabel={name}
      accessibilityRole="button"
      onPress={() => user && dispatch(dispatchSetChannelSelectedMember(user))}
      style={[
        { marginTop },
        isMyMessage(message) ? { marginLeft: 13 } : { marginRight: 13 },
        css(avatarWrapper.container),
      ]}
    >
      {groupStyles.some(startsGroup) ? (
        <Avatar image={user?.image} name={name} size={32} />
      ) : (
        <View style={[styles.spacer, css(avatarWrapper.spacer)]} />
      )}
    </Pressable>
  );
}

function MessageSimpleView(props: LayoutProps) {
  const { message, channel, groupStyles, forceAlign, isMyMessage } = props;
  const { container } = useChatTheme().message;
  if (message.type === 'system') return <MessageSystem message={message} />;

  // A forced side beats authorship, so the user's own message can stand on the left, with an
  // avatar.
  const alignment = forceAlign || (isMyMessage(message) ? 'right' : 'left');
  const isLeft = alignment === 'left';
  // Only the message that ends a run gets a gap: 30 if it is the newest in the channel's state,
  // otherwise 20. Inside a run the margin is 0.
  const gapAfterRun = channel.state.messages.at(-1)?.id === message.id ? 30 : 20;
  const marginBottom = groupStyles.some(endsGroup) ? gapAfterRun : 0;
  // With two members the author on the left is obvious, so names start at three. An unknown member
  // count is taken as 0 and hides the name.
  const showsAuthor = isLeft && (channel.data.member_count ?? 0) > 2 && groupStyles.some(startsGroup);
  return (
    <View style={[styles.row, { marginBottom, justifyContent: isLeft ? 'flex-start' : 'flex-end' }, css(container)]}>
      {isLeft ? <MessageAvatar {...props} /> : null}
      <View style={styles.content}>
        {showsAuthor ? (
          <TextCaption color="gray6" style={styles.author}>
            {nameOf(message.user)}
          </TextCaption>
        ) : null}
        <MessageContent {...props} alignment={alignment} />
      </View>
    </View>
  );
}
MessageSimpleView.themePath = 'message';

/** @unused The default layout of a message: avatar, author and content. */
export const MessageSimple = themed(MessageSimpleView);

/**
 * `flexShrink` lets long content wrap within the row instead of running past its edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'flex-start' },
  content: { flexShrink: 1 },
  author: { marginBottom: 4 },
  spacer: { width: 32, height: 28 },
});
