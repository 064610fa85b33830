import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { myGroupsOf } from '@/groups/selectors';
import { GroupChoice } from '@/groups/shared/GroupChoice';

const NO_GROUPS = {
  text: "You can't create a chat because you are not in any groups yet. Please join groups to start a chat.",
  buttonText: 'Explore nearby',
  onPress: () => navigate('Explore'),
};

/** Picks the group whose members are offered for a chat. */
export default function CreateChannelChooseGroupScreen({ route }: ScreenProps<'CreateChannelChooseGroup'>) {
  const { channelId, currentChatMembers } = route.params ?? {};
  const groups = useAppSelector(myGroupsOf);
  return (
    <GroupChoice
      empty={NO_GROUPS}
      groups={groups ?? []}
      onChoose={({ id, name }) =>
        navigate('CreateChannel', { groupId: id, groupName: name, channelId, currentChatMembers })
      }
    />
  );
}
