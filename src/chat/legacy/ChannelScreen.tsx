/*
 * Shows one channel's messages in the older layout, with the channel's menus beside them. The
 * channel from the route passes through `useLiveChannel`, and the result feeds all that follows:
 * the message list, the admin rights, the leave dialog and the unread count for the header. A
 * header button opens the menus, and whether they are open is the only state held here.
 */
import { useEffect, useState } from 'react';
import { useAsk } from '@/foundation/flows/ask';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { dismissKeyboard } from '@/platform/keyboard';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { dispatchLeaveChannel } from '../actions';
import type { ChatChannel } from '../client/chat-client';
import { ChannelMenus } from '../components/ChannelMenus';
import { useChannelAdmins } from '../components/use-channel-admins';
import { useLeaveAndRemove } from '../components/use-leave-and-remove';
import { useLiveChannel } from '../components/use-live-channel';
import { Channel } from '../kit/Channel';
import { Chat } from '../kit/Chat';
import { OverlayProvider } from '../kit/overlay/OverlayProvider';
import { MessageList } from './MessageList';

interface ChannelScreenProps {
  navigation: { setParams: (params: HeaderSaveParams & { unreadCount?: number }) => void };
  route: { params: { channel: ChatChannel } };
}

/** @unused The older channel screen: messages and menus, but no input. No route opens it. */
export function ChannelScreen({ navigation, route }: ChannelScreenProps) {
  const ask = useAsk();
  const notificationCount = useAppSelector((state) => state.common.notificationCount);
  const { client, channel } = useLiveChannel(route.params.channel);
  const { id } = channel;
  const { groupAdminIds, isChannelAdmin } = useChannelAdmins(channel);
  const { askToLeave } = useLeaveAndRemove(channel);

  const [isMenuOpen, setMenuOpen] = useState(false);
  useHeaderButton(navigation, () => {
    dismissKeyboard();
    setMenuOpen(true);
  });
  // The header's count leaves out the open channel: 5 notifications with 2 unread here give 3. The
  // channel's own count is read again only when one of the dependencies changes.
  useEffect(() => {
    navigation.setParams({ unreadCount: notificationCount - channel.countUnread() });
  }, [navigation, channel, notificationCount]);

  // The leave action is handed over as a callback, so nothing is dispatched until `askToLeave`
  // calls it.
  const leave = () => askToLeave({ groupAdminIds, leave: () => ask(dispatchLeaveChannel(id)) });

  // Stands after all the hooks, which have to run in the same order on every render, with or
  // without a client.
  if (!client) return null;
  // The id as key remounts `Channel` when another channel is shown, so no state below it carries
  // over.
  return (
    <StickyKeyboardView>
      <OverlayProvider>
        <Chat client={client}>
          <Channel channel={channel} key={id}>
            <MessageList />
          </Channel>
        </Chat>
      </OverlayProvider>
      <ChannelMenus
        {...{ channel, isChannelAdmin }}
        onClose={() => setMenuOpen(false)}
        onLeave={leave}
        visible={isMenuOpen}
      />
    </StickyKeyboardView>
  );
}
