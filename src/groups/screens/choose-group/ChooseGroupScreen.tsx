import type { RouteName, Routes } from '@/foundation/navigation/routes';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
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
  const dispatch = useAppDispatch();
  const myGroups = useAppSelector(myGroupsOf);
  const selected = useAppSelector(selectedGroupOf);

  const choose = (group: GroupInfo) => {
    const step = stepAfter(group, selected, params);
    if (!step) return;
    if (step.selects) dispatch(dispatchSelectGroup(group.id));
    // The route is only known at run time. Whoever opens the chooser passes the route's other parameters.
    navigate(step.name, step.params as Routes[RouteName]);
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
