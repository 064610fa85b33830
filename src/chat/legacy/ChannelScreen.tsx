import { useEffect, useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dismissKeyboard } from '@/platform/keyboard';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { dispatchLeaveChannel, dispatchSetChannelSelectedMember } from '../actions';
import type { ChatChannel } from '../client/chat-client';
import { ChannelMenu } from '../components/ChannelMenu';
import { isPrivateChannel } from '../components/channel-kinds';
import { MemberMenu } from '../components/MemberMenu';
import { useChannelAdmins } from '../components/use-channel-admins';
import { useLeaveAndRemove } from '../components/use-leave-and-remove';
import { Channel } from '../kit/Channel';
import { Chat } from '../kit/Chat';
import { OverlayProvider } from '../kit/overlay/OverlayProvider';
import { chatClientOf } from '../selectors';
import { MessageList } from './MessageList';

interface ChannelScreenProps {
  navigation: { setParams: (params: HeaderSaveParams & { unreadCount?: number }) => void };
  route: { params: { channel: ChatChannel } };
}

/** The older channel screen: messages and menus, but no input. No route opens it. */
export function ChannelScreen({ navigation, route }: ChannelScreenProps) {
  const dispatch = useAppDispatch();
  const ask = useAsk();
  const client = useAppSelector(chatClientOf);
  const selectedMember = useAppSelector((state) => state.chat.channelSelectedMember);
  const notificationCount = useAppSelector((state) => state.common.notificationCount);
  const { type, id } = route.params.channel;
  const channel = client?.channel(type, id) ?? route.params.channel;
  const { groupAdmins, isChannelAdmin } = useChannelAdmins(channel);
  const { askToLeave, askToRemove } = useLeaveAndRemove(channel);
  const runsChannel = isChannelAdmin && !isPrivateChannel(channel);

  const [isMenuOpen, setMenuOpen] = useState(false);
  useHeaderButton(navigation, () => {
    dismissKeyboard();
    setMenuOpen(true);
  });
  useEffect(() => {
    navigation.setParams({ unreadCount: notificationCount - channel.countUnread() });
  }, [navigation, channel, notificationCount]);

  const leave = () =>
    askToLeave({ isOnlyAdmin: runsChannel && groupAdmins.length === 1, leave: () => ask(dispatchLeaveChannel(id)) });

  if (!client) return null;
  return (
    <StickyKeyboardView>
      <OverlayProvider>
        <Chat client={client}>
          <Channel channel={channel} key={id}>
            <MessageList />
          </Channel>
        </Chat>
      </OverlayProvider>
      <ChannelMenu
        {...{ channel, isChannelAdmin }}
        onClose={() => setMenuOpen(false)}
        onLeave={leave}
        visible={isMenuOpen}
      />
      <MemberMenu
        member={selectedMember}
        onClose={() => dispatch(dispatchSetChannelSelectedMember(null))}
        onLeave={leave}
        onRemove={runsChannel ? askToRemove : undefined}
      />
    </StickyKeyboardView>
  );
}
