import type { EventInfo } from '@/events/records';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import type { GroupInfo } from '@/groups/records';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';
import type { ChatChannel, ChatChannelState } from './client/chat-client';

/** Either an event or a group is shared. */
type SelectChatParams = { event: EventInfo; group?: undefined } | { group: GroupInfo; event?: undefined };

declare module '@/foundation/navigation/routes' {
  interface Routes {
    InBox: undefined;
    CreateChannelChooseGroup: Partial<InviteParams> | undefined;
    CreateChannel: Partial<InviteParams> & { groupId: number | string; groupName?: string };
    InviteChatMembers: { channelId: string; currentChatMembers?: ChatChannelState['members'] };
    SelectChat: SelectChatParams;
    /** `unreadCount` is that of all other channels. */
    Channel: { channel: ChatChannel; unreadCount?: number };
    ChatMembers: { channel: ChatChannel };
  }
}

/** For inviting into an existing channel: its `cid`, and the user ids of its current members. */
interface InviteParams {
  channelId: string;
  currentChatMembers: number[];
}

const CREATE = 'Create Chat';
const INVITE = 'Invite Members';

// With a channel these two invite people into it, without one they begin a new chat.
const chooseGroup: DynamicOptions<'CreateChannelChooseGroup'> = ({ params }) => ({
  title: params.channelId ? INVITE : CREATE,
});

const chooseMembers: DynamicOptions<'CreateChannel'> = (context) => {
  const { channelId, groupName = channelId ? INVITE : CREATE } = context.params;
  return headerWith({ title: groupName, button: channelId ? 'Done' : 'Create' })(context);
};

export const chatScreens: Screen[] = [
  { name: 'InBox', load: () => import('./screens/inbox/Inbox'), stacks: { chat: { headerShown: false } } },
  // These two are also in the shared stack, so that Back returns to the channel that opened them.
  {
    name: 'CreateChannelChooseGroup',
    load: () => import('./screens/new-channel/CreateChannelChooseGroupScreen'),
    stacks: { chat: chooseGroup, shared: chooseGroup },
  },
  {
    name: 'CreateChannel',
    load: () => import('./screens/new-channel/CreateChannelScreen'),
    stacks: { chat: chooseMembers, shared: chooseMembers },
  },
  {
    name: 'InviteChatMembers',
    load: () => import('./screens/new-channel/InviteChatMemberScreen'),
    stacks: { chat: headerWith({ title: INVITE, button: 'Add' }) },
  },
  {
    name: 'SelectChat',
    load: () => import('./screens/select-chat/SelectChatScreenContainer'),
    stacks: { shared: headerWith({ title: 'Chat', button: 'Send' }) },
  },
  {
    name: 'Channel',
    load: () => import('./screens/channel/NewChannelScreen'),
    stacks: {
      shared: ({ route, params: { unreadCount } }) => ({
        title: '',
        headerLeft: () => <HeaderBackButton text={unreadCount && unreadCount > 0 ? String(unreadCount) : undefined} />,
        headerRight: () => (
          <HeaderSaveButton
            icon={<Icon name="iconFilledGray2NavigationMorethreedot" size={19} />}
            route={route}
            text="Info"
          />
        ),
      }),
    },
  },
  {
    name: 'ChatMembers',
    load: () => import('./screens/members/ChatMembersScreen'),
    stacks: { shared: { title: 'Members' } },
  },
];
