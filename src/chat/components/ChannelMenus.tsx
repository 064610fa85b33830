import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { dispatchSetChannelSelectedMember } from '../actions';
import type { ChatChannel } from '../client/chat-client';
import { groupIdOf, isPrivateChannel, readMembers } from './channel-kinds';
import { MemberMenu } from './MemberMenu';
import { useIsAllowed } from './use-channel-admins';
import { useLeaveAndRemove } from './use-leave-and-remove';

interface ChannelMenuProps {
  channel: ChatChannel;
  isChannelAdmin: boolean;
  visible: boolean;
  onClose: () => void;
  onLeave: () => void;
}

async function invite(channel: ChatChannel) {
  const groupId = groupIdOf(channel);
  const currentChatMembers = (await readMembers(channel)).map(({ id }) => Number(id));
  const invitation = { channelId: channel.cid, currentChatMembers };
  if (groupId === undefined) navigate('CreateChannelChooseGroup', invitation);
  else navigate('CreateChannel', { ...invitation, groupId });
}

/** The menu behind the three dots in a channel's header. */
function ChannelMenu({ channel, isChannelAdmin, visible, onClose, onLeave }: ChannelMenuProps) {
  const act = useAct();
  return (
    <PickerModal setModalVisible={onClose} visible={visible}>
      <PickerModalItem label="View Members" onPress={() => navigate('ChatMembers', { channel })} />
      {isChannelAdmin || isPrivateChannel(channel) ? (
        <PickerModalItem label="Invite Members" onPress={() => act(() => invite(channel))} />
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
  const mayRemove = useIsAllowed(channel, 'update-channel-members') && isChannelAdmin && !isPrivateChannel(channel);
  return (
    <>
      <ChannelMenu {...props} />
      <MemberMenu
        member={selectedMember}
        onClose={() => dispatch(dispatchSetChannelSelectedMember(null))}
        onLeave={onLeave}
        onRemove={mayRemove ? askToRemove : undefined}
      />
    </>
  );
}
