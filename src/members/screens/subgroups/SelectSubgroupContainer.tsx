/*
 * Lets the user tick groups for one member and either hands the ticks back to the calling screen
 * or saves them itself. The non-primary groups become the form's choices, a press on a row flips
 * one of them, and the header button submits the lot. When saving, the member's list is read anew
 * and merged with the ticks, so the request carries the whole list.
 */
import { Pressable } from 'react-native';
import { useAsk } from '@/foundation/flows/ask';
import { sendAgain } from '@/foundation/http/send-again';
import { mergeList } from '@/foundation/merge';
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
import { useOfferedSubgroups } from '../../hooks/use-subgroups';
import { readGroupIds, tickedIn } from '../../member-groups';
import type { SubgroupChoice } from '../../records';
import { NoSubGroups } from './NoSubGroups';

interface Choices {
  choices: SubgroupChoice[];
}

/** Ticks the subgroups that a member belongs to. */
export default function SelectSubgroupContainer({ navigation, route: { params } }: ScreenProps<'SelectSubgroup'>) {
  const ask = useAsk();
  const selectedId = useAppSelector(selectedGroupOf)?.id;
  const subgroups = useOfferedSubgroups(params.subgroups ?? []);

  // With an onSubmit parameter nothing is sent from here, so clubId, memberId and adminId are read
  // only after that branch.
  async function send(edited: Choices, found: Choices) {
    if (params.onSubmit) return handBack(navigation, () => params.onSubmit(edited.choices));
    const { clubId, memberId, adminId } = params;
    // The back end takes the list as all groups of the member. The club's primary group is in it and stays there.
    await sendAgain(async () => {
      // Read inside the callback, so each run merges with a fresh list. The primary group was
      // filtered out of both found and edited, so it comes from current alone.
      const current = await readGroupIds(clubId, memberId);
      const groups = mergeList({ found: tickedIn(found.choices), edited: tickedIn(edited.choices), current });
      await ask(updateSubgroupsOfMemberAction(clubId, memberId, adminId, groups));
    });
  }

  const { values, set, isDirty, submit } = useForm({
    start: { choices: subgroups.filter(({ isPrimary }) => !isPrimary) },
    send,
    withSpinner: !params.onSubmit,
  });
  useHeaderButton(navigation, submit, { disabled: !isDirty });

  // The pressed choice is copied rather than changed in place, so the ticks the form began with
  // stay intact for send to compare.
  const flip = (id: number) =>
    set(
      'choices',
      values.choices.map((choice) => (choice.id === id ? { ...choice, isPlayer: !choice.isPlayer } : choice)),
    );
  // The selected group is not offered, but its tick is saved as it was.
  const offered = values.choices.filter(({ id }) => id !== selectedId);

  // The notice also appears when the selected group is the sole choice.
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
