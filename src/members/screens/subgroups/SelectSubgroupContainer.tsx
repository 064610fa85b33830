import { Pressable } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { handBack } from '@/foundation/navigation/hand-back';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { updateSubgroupsOfMemberAction } from '@/groups/actions';
import { selectedGroupOf } from '@/groups/selectors';
import { useForm } from '@/ui/form/use-form';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { Container } from '@/ui/layout/grid';
import CheckBox from '@/ui/marks/CheckBox';
import { PictureRow } from '../../components/PictureRow';
import type { SubgroupChoice } from '../../routes';
import { NoSubGroups } from './NoSubGroups';

/** Ticks the subgroups that a member belongs to. */
export default function SelectSubgroupContainer({ navigation, route: { params } }: ScreenProps<'SelectSubgroup'>) {
  const ask = useAsk();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const { subgroups = [] } = params;

  async function send({ choices }: { choices: SubgroupChoice[] }) {
    if (params.onSubmit) return handBack(navigation, () => params.onSubmit(choices));
    // The back end takes the list as all groups of the member, so the club's primary group stays in it.
    const groups = [...subgroups.filter(({ isPrimary }) => isPrimary), ...choices.filter(({ isPlayer }) => isPlayer)];
    await ask(
      updateSubgroupsOfMemberAction(
        params.clubId,
        params.memberId,
        params.adminId,
        groups.map(({ id }) => id),
      ),
    );
  }

  const { values, set, isDirty, submit } = useForm({
    start: { choices: subgroups.filter(({ isPrimary }) => !isPrimary) },
    send,
  });
  useHeaderButton(navigation, submit, { disabled: !isDirty });

  const flip = (id: number) =>
    set(
      'choices',
      values.choices.map((choice) => (choice.id === id ? { ...choice, isPlayer: !choice.isPlayer } : choice)),
    );
  // The selected group is not offered, but its tick is saved as it was.
  const offered = values.choices.filter(({ id }) => id !== selectedId);

  return (
    <Container>
      {offered.length === 0 ? <NoSubGroups /> : null}
      {offered.map((choice) => (
        <SubgroupItem {...choice} key={choice.id} onPress={() => flip(choice.id)} />
      ))}
    </Container>
  );
}

const SubgroupItem = ({ name, photo, isPlayer, onPress }: SubgroupChoice & { onPress: () => void }) => (
  <Pressable accessibilityLabel={name} accessibilityRole="checkbox" aria-checked={isPlayer} onPress={onPress}>
    <PictureRow name={name} of="group" photo={photo}>
      <CheckBox margin={false} round value={isPlayer} />
    </PictureRow>
  </Pressable>
);
