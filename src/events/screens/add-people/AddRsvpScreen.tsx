/*
 * Shows a group's people with a button on each row that puts the member on the event's list at
 * once, without a save step. A tap runs `add`, which marks the row as pending, hands over to
 * `addToGoing` and then either marks the row as added and lets the caller refresh, or shows a
 * dialog. A row counts as added if its id is in the route's `goingIds` or in the local `progress`,
 * so new additions show without new params.
 */
import { useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { doubtAbout } from '@/foundation/http/failure';
import type { ScreenProps } from '@/foundation/navigation/screens';
import type { MemberInfo } from '@/members/records';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { useAct } from '@/ui/form/use-act';
import { useDialog } from '../../components/use-dialog';
import { lacksPlace, NO_PLACE_TO_ADD } from '../../shared/no-place-left';
import { addToGoing } from './add-to-going';
import { GroupPeople } from './GroupPeople';
import { UserItem } from './UserItem';

const NOT_ADDED = {
  headerText: 'Error in creating rsvp',
  text: 'Error while adding player to going. Please try again later.',
  buttonText: 'Ok',
};

/** An admin puts members of the group on the list of those who are going. */
export default function AddRsvpScreen({ route }: ScreenProps<'AddRsvp'>) {
  const { currentEvent, goingIds, refreshList } = route.params;
  const groupId = currentEvent.group.id;
  const act = useAct();
  const { show, dialog } = useDialog();
  const [progress, setProgress] = useState<Record<number, 'pending' | 'added' | undefined>>({});
  // Changes at once, while `progress` only counts from the next render, so a second quick tap on
  // the same member is dropped here.
  const underWay = useRef(new Set<number>()).current;

  async function add(member: MemberInfo) {
    if (underWay.has(member.id)) return;
    underWay.add(member.id);
    setProgress((all) => ({ ...all, [member.id]: 'pending' }));
    const onFailure = (error: unknown) => {
      // A full event is named first, then whatever `doubtAbout` has to say; the general
      // `NOT_ADDED` text is the last resort.
      const why = lacksPlace(error) ? NO_PLACE_TO_ADD : doubtAbout(error);
      show(why ? { text: why, buttonText: 'Ok' } : NOT_ADDED);
    };
    const isAdded = await act(() => addToGoing(currentEvent, member), { onFailure });
    underWay.delete(member.id);
    // After a failure the entry goes back to undefined, which brings the "Add" button back for
    // another try.
    setProgress((all) => ({ ...all, [member.id]: isAdded ? 'added' : undefined }));
    if (isAdded) refreshList?.();
  }

  const buttonOf = (member: MemberInfo) =>
    goingIds.includes(member.id) || progress[member.id] === 'added' ? (
      <PrimaryButton size="medium" style={styles.button} text="Added" />
    ) : (
      <OutlineButton
        accessibilityLabel={`Add ${member.fullName}`}
        onPress={() => add(member)}
        pending={progress[member.id] === 'pending'}
        size="medium"
        style={styles.button}
        text="Add"
      />
    );

  return (
    <>
      <GroupPeople groupId={groupId} renderRow={(member) => <UserItem action={buttonOf(member)} member={member} />} />
      {dialog}
    </>
  );
}

const styles = StyleSheet.create({ button: { minWidth: 73 } });
