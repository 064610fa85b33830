import { navigate } from '@/foundation/navigation/service';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import type { ChatChannel } from '../client/chat-client';
import { groupIdOf, isPrivateChannel, usersOf } from './channel-kinds';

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
  const extended = { channelId: channel.cid, currentChatMembers };
  if (groupId === undefined) navigate('CreateChannelChooseGroup', extended);
  else navigate('CreateChannel', { ...extended, groupId });
}

/** The menu behind the three dots in a channel's header. */
export function ChannelMenu({ channel, isChannelAdmin, visible, onClose, onLeave }: ChannelMenuProps) {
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
