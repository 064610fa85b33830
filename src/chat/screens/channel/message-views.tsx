import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Icon } from '@/ui/icons/Icon';
import { dispatchSetChannelSelectedMember } from '../../actions';
import { isPerson, nameOf } from '../../components/channel-kinds';
import { CARD_MARGIN, MessageEventInfo } from '../../components/MessageEventInfo';
import { shareCardsOf } from '../../components/share-cards';
import type { MessageProps } from '../../kit/contexts';
import { MessageAvatar } from '../../kit/message/MessageAvatar';
import { MessageSimple } from '../../kit/message/MessageSimple';

/** A shared event or group shows as its card, in the place of its link. */
export function CustomMessageSimple(props: MessageProps) {
  const [card] = props.message.deleted_at ? [] : shareCardsOf(props.message);
  const content = card && (
    <View style={styles.card}>
      <MessageEventInfo {...card} />
    </View>
  );
  return <MessageSimple {...props} content={content} />;
}

export function CustomMessageStatus({ message, readBy }: Pick<MessageProps, 'message' | 'readBy'>) {
  if (message.status !== 'received') return null;
  return (
    <View
      accessibilityLabel={readBy ? 'Read' : 'Delivered'}
      accessible
      role="img"
      style={[styles.disc, { backgroundColor: readBy ? ColorSet.primary8 : ColorSet.gray6 }]}
    >
      <Icon name="check_white" size={11} />
    </View>
  );
}

/** Opens the member menu. */
export function CustomMessageAvatar({ message }: Pick<MessageProps, 'message'>) {
  const dispatch = useAppDispatch();
  const { user } = message;
  if (!user || !isPerson(user)) return <MessageAvatar message={message} />;
  return (
    <Pressable
      accessibilityLabel={nameOf(user)}
      accessibilityRole="button"
      onPress={() => dispatch(dispatchSetChannelSelectedMember(user))}
    >
      <MessageAvatar message={message} />
    </Pressable>
  );
}

export const NoDateHeader = () => null;

const styles = StyleSheet.create({
  // Cancels the card's margin, since the list already spaces its messages.
  card: { marginVertical: -CARD_MARGIN },
  disc: { width: 14, height: 14, alignItems: 'center', justifyContent: 'center', borderRadius: 7 },
});
