import { useAsk } from '@/foundation/flows/ask';
import type { RouteName, Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { useAct } from '@/ui/form/use-act';
import { dispatchSelectGroup } from '../../actions';
import type { GroupInfo } from '../../records';
import { myGroupsOf, selectedGroupOf } from '../../selectors';
import { GroupChoice } from '../../shared/GroupChoice';
import { groupsToChoose, stepAfter } from './choice';

function reasonFor(navigateTo?: RouteName) {
  // Members are copied into a group that the user manages, from another one.
  if (navigateTo === 'AddOtherGroupMember')
    return {
      heading: 'You have no other groups',
      text: "You don't have authority to add members from other groups because you are not managing any others.",
    };
  const purpose = navigateTo === 'CreateTrainingStep1' ? 'list trainings' : 'create an event';
  return { text: `You don't have authority to ${purpose} because you are not managing any groups.` };
}

/** Asks for which of the groups that the user manages the next step is: an event, a training, or copying members. */
export default function ChooseGroupScreen({ route: { params = {} } }: ScreenProps<'ChooseGroup'>) {
  const ask = useAsk();
  const act = useAct();
  const myGroups = useAppSelector(myGroupsOf);
  const selected = useAppSelector(selectedGroupOf);

  const choose = (group: GroupInfo) => {
    const step = stepAfter(group, selected, params);
    if (!step) return;
    // The route is only known at run time. Whoever opens the chooser passes the route's other parameters.
    const go = () => navigate(step.name, step.params as Routes[RouteName]);
    if (!step.selects) return go();
    void act(async () => {
      await ask(dispatchSelectGroup(group.id));
      go();
    });
  };

  return (
    <GroupChoice
      empty={{
        ...reasonFor(params.navigateTo),
        buttonText: 'Create a group or team',
        onPress: () => navigate('CreateGroupStep1'),
      }}
      groups={groupsToChoose(myGroups ?? [], selected, params.navigateTo)}
      onChoose={choose}
    />
  );
}
