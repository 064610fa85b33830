import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { jumpTo, push } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { afterPause } from '@/foundation/time/pause';
import { dismissKeyboard } from '@/platform/keyboard';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { TextBody } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import type { ChatChannel } from '../../client/chat-client';
import { ChannelMenus } from '../../components/ChannelMenus';
import { groupIdOf, isPrivateChannel, otherUsers } from '../../components/channel-kinds';
import { useChannelAdmins, useIsAllowed } from '../../components/use-channel-admins';
import { useLeaveAndRemove } from '../../components/use-leave-and-remove';
import { useLiveChannel } from '../../components/use-live-channel';
import { Channel } from '../../kit/Channel';
import { Chat } from '../../kit/Chat';
import { MessageList } from '../../kit/list/MessageList';
import { useChannelState } from '../../kit/use-channel-state';
import { CustomHeader } from './CustomHeader';
import { channelTitle, messageActionsFor } from './channel-rules';
import { CustomMessageAvatar, CustomMessageSimple, CustomMessageStatus, NoDateHeader } from './message-views';
import { ViewInput } from './ViewInput';

/** The screen slides in before the messages are drawn. */
const SHOWS_AFTER_MS = 300;

const THEME = { 'message.content.containerInner': 'border-width: 1px' };

function openAbout(channel: ChatChannel, userId?: number) {
  const groupId = groupIdOf(channel);
  const [other] = otherUsers(channel, userId);
  if (groupId !== undefined) jumpTo('MyGroups', 'GroupHome', { groupId });
  else if (isPrivateChannel(channel) && other) push('ViewPlayerInfo', { userId: other.id });
}

function useTitle(navigation: ScreenProps<'Channel'>['navigation'], channel: ChatChannel) {
  const userId = useAppSelector(profileOf)?.id;
  const title = useChannelState(channel, (current) => channelTitle(current, userId));
  useEffect(() => {
    navigation.setOptions({
      headerTitle: () => <CustomHeader onPress={() => openAbout(channel, userId)} subtitle="" title={title} />,
    });
  }, [navigation, channel, userId, title]);
}

/** One channel: its messages, the input and its menus. */
export default function NewChannelScreen({ navigation, route }: ScreenProps<'Channel'>) {
  const isFocused = useIsFocused();
  const { client, channel } = useLiveChannel(route.params.channel);
  const { id } = channel;
  const { groupAdminIds, isChannelAdmin } = useChannelAdmins(channel);
  const mayDeleteAny = useIsAllowed(channel, 'delete-any-message') && isChannelAdmin;
  const { askToLeave } = useLeaveAndRemove(channel);
  const isRemoved = useChannelState(channel, ({ state }) => state.isRemoved);

  const [shownId, setShownId] = useState<string>();
  useEffect(() => afterPause(SHOWS_AFTER_MS, () => setShownId(id)), [id]);

  const [isMenuOpen, setMenuOpen] = useState(false);
  useTitle(navigation, channel);
  const openMenu = () => {
    dismissKeyboard();
    setMenuOpen(true);
  };
  useHeaderButton(navigation, openMenu, { disabled: isRemoved });

  const leave = () => askToLeave({ groupAdminIds, onLeft: () => navigation.goBack() });
  return (
    <View style={styles.screen}>
      {client && shownId === id ? (
        <Chat client={client} style={THEME}>
          <StickyKeyboardView>
            <Channel
              channel={channel}
              DateHeader={NoDateHeader}
              key={id}
              MessageAvatar={CustomMessageAvatar}
              MessageSimple={CustomMessageSimple}
              MessageStatus={CustomMessageStatus}
              messageActions={({ isMyMessage }) => messageActionsFor(isMyMessage, mayDeleteAny)}
            >
              <MessageList contentContainerStyle={styles.messages} isShown={isFocused} />
              {isRemoved ? (
                <TextBody color="gray4" style={styles.removed} textAlign="center">
                  You are no longer in this chat.
                </TextBody>
              ) : (
                <ViewInput />
              )}
            </Channel>
          </StickyKeyboardView>
          <ChannelMenus
            channel={channel}
            isChannelAdmin={isChannelAdmin}
            onClose={() => setMenuOpen(false)}
            onLeave={leave}
            visible={isMenuOpen && !isRemoved}
          />
        </Chat>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
  messages: { paddingHorizontal: GutterWidth },
  removed: { padding: 24, borderTopWidth: 1, borderColor: ColorSet.gray8 },
});
