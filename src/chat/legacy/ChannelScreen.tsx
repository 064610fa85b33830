import { useEffect, useState } from 'react';
import { openGlobalConfirmModal } from '@/foundation/common/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { dismissKeyboard } from '@/platform/keyboard';
import { useConfirm } from '@/ui/form/use-confirm';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { StickyKeyboardView } from '@/ui/keyboard/StickyKeyboardView';
import { dispatchLeaveChannel, dispatchSetChannelSelectedMember } from '../actions';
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

const ONLY_ADMIN = {
  headerText: 'Cant leave channel',
  text: "You can't leave the channel when you are the only admin.",
  buttonText: 'OK',
};
const LEAVE_QUESTION = {
  headerText: 'Leave channel',
  text: 'Do you really want to leave the group channel?',
  buttonText: 'Leave',
};

/** The older channel screen: messages and menus, and no row to write in. No route opens it. */
export function ChannelScreen({ navigation, route }: ScreenProps<'Channel'>) {
  const dispatch = useAppDispatch();
  const confirm = useConfirm();
  const client = useAppSelector(chatClientOf);
  const selectedMember = useAppSelector((state) => state.chat.channelSelectedMember);
  const notificationCount = useAppSelector((state) => state.common.notificationCount);
  const { type, id } = route.params.channel;
  const channel = client?.channel(type, id) ?? route.params.channel;
  const { groupAdmins, isChannelAdmin } = useChannelAdmins(channel);
  const { askToRemove } = useLeaveAndRemove(channel);
  const runsChannel = isChannelAdmin && !isPrivateChannel(channel);

  const [isMenuOpen, setMenuOpen] = useState(false);
  useHeaderButton(navigation, () => {
    dismissKeyboard();
    setMenuOpen(true);
  });
  useEffect(() => {
    navigation.setParams({ unreadCount: notificationCount - channel.countUnread() });
  }, [navigation, channel, notificationCount]);

  function askToLeave() {
    if (runsChannel && groupAdmins.length === 1) dispatch(openGlobalConfirmModal(ONLY_ADMIN));
    else confirm({ ...LEAVE_QUESTION, act: async () => dispatch(dispatchLeaveChannel(id)) });
  }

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
        onLeave={askToLeave}
        visible={isMenuOpen}
      />
      <MemberMenu
        member={selectedMember}
        onClose={() => dispatch(dispatchSetChannelSelectedMember(null))}
        onLeave={askToLeave}
        onRemove={runsChannel ? askToRemove : undefined}
      />
    </StickyKeyboardView>
  );
}
