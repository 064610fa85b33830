import type { ParamsToCome } from '@/foundation/navigation/routes';
import type { DynamicOptions, Screen } from '@/foundation/navigation/screens';
import { HeaderBackButton } from '@/ui/header/HeaderBackButton';
import { HeaderSaveButton } from '@/ui/header/HeaderSaveButton';
import { headerWith } from '@/ui/header/route-header';
import { Icon } from '@/ui/icons/Icon';

declare module '@/foundation/navigation/routes' {
  interface Routes {
    InBox: undefined;
    CreateChannelChooseGroup: ParamsToCome;
    CreateChannel: ParamsToCome;
    InviteChatMembers: ParamsToCome;
    SelectChat: ParamsToCome;
    Channel: ParamsToCome;
    ChatMembers: ParamsToCome;
  }
}

const CREATE = 'Create Chat';
const INVITE = 'Invite Members';

// With a channel these two invite people into it, without one they begin a new chat.
const chooseGroup: DynamicOptions = ({ params }) => ({ title: params.channelId ? INVITE : CREATE });

const chooseMembers: DynamicOptions = (context) => {
  const { groupName = CREATE, channelId } = context.params;
  return headerWith({ title: groupName, button: channelId ? 'Done' : 'Create' })(context);
};

export const chatScreens: Screen[] = [
  { name: 'InBox', stacks: { chat: { headerShown: false } } },
  // The channel opens them too: there they lie on top, so that Back leads to it.
  { name: 'CreateChannelChooseGroup', stacks: { chat: chooseGroup, shared: chooseGroup } },
  { name: 'CreateChannel', stacks: { chat: chooseMembers, shared: chooseMembers } },
  { name: 'InviteChatMembers', stacks: { chat: headerWith({ title: INVITE, button: 'Add' }) } },
  { name: 'SelectChat', stacks: { shared: headerWith({ title: 'Chat', button: 'Send' }) } },
  {
    name: 'Channel',
    stacks: {
      shared: ({ route, params }) => ({
        title: '',
        headerLeft: () => <HeaderBackButton text={params.unreadCount > 0 ? String(params.unreadCount) : undefined} />,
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
  { name: 'ChatMembers', stacks: { shared: {} } },
];
