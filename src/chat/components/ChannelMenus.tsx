import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { dispatchSetChannelSelectedMember } from '../actions';
import type { ChatChannel } from '../client/chat-client';
import { groupIdOf, isPrivateChannel, usersOf } from './channel-kinds';
import { MemberMenu } from './MemberMenu';
import { useLeaveAndRemove } from './use-leave-and-remove';

interface ChannelMenuProps {
  channel: ChatChannel;
  isChannelAdmin: boolean;
  visible: boolean;
  onClose: () => void;
  onLeave: () => void;
}

function invite(channel: ChatChannel) {
  const groupId = groupIdOf(channel);
  const currentChatMembers = usersOf(channel.state.members).map(({ id }) => Number(id));
  const invitation = { channelId: channel.cid, currentChatMembers };
  if (groupId === undefined) navigate('CreateChannelChooseGroup', invitation);
  else navigate('CreateChannel', { ...invitation, groupId });
}

/** The menu behind the three dots in a channel's header. */
function ChannelMenu({ channel, isChannelAdmin, visible, onClose, onLeave }: ChannelMenuProps) {
  return (
    <PickerModal setModalVisible={onClose} visible={visible}>
      <PickerModalItem label="View Members" onPress={() => navigate('ChatMembers', { channel })} />
      {isChannelAdmin || isPrivateChannel(channel) ? (
        <PickerModalItem label="Invite Members" onPress={() => invite(channel)} />
      ) : null}
      <PickerModalItem label="Leave Chat" onPress={onLeave} />
    </PickerModal>
  );
}

/** Both menus of a channel screen: the header's, which `visible` and `onClose` control, and that of a pressed avatar. */
export function ChannelMenus(props: ChannelMenuProps) {
  const { channel, isChannelAdmin, onLeave } = props;
  const dispatch = useAppDispatch();
  const selectedMember = useAppSelector((state) => state.chat.channelSelectedMember);
  const { askToRemove } = useLeaveAndRemove(channel);
  return (
    <>
      <ChannelMenu {...props} />
      <MemberMenu
        member={selectedMember}
        onClose={() => dispatch(dispatchSetChannelSelectedMember(null))}
        onLeave={onLeave}
        onRemove={isChannelAdmin && !isPrivateChannel(channel) ? askToRemove : undefined}
      />
    </>
  );
}
