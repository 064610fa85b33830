/*
 * Lists samples of member components for a gallery, each with a title and a function that draws
 * it. The handlers passed in here do nothing, so a press on a row or button has no effect. The
 * dialogs are drawn through one helper, as they have to be opened first.
 */
import { View } from 'react-native';
import { ERole } from '@/foundation/enums';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { Opener } from '@/ui/gallery/Opener';
import type { Sample } from '@/ui/gallery/sample';
import { Header, HeaderEditBtn } from './components/form-layout';
import { GroupMemberItem } from './screens/list/GroupMemberItem';
import { leaveGroupModal, onlyAdminModal } from './screens/list/member-dialogs';

const nothing = () => undefined;
/**
 * A sample must name its own props after spreading these, or the nulls would win.
 */
const row = { number: null, position: null, onPress: nothing, onPressMore: nothing, showMembership: true };

/**
 * `act` is taken out because `ConfirmModal` expects it as `onPress`. Whatever else the question
 * holds is passed on under its own name.
 */
const dialog = (title: string, { act, ...question }: { act: () => unknown; text: string }): Sample => ({
  title,
  draw: () => (
    <Opener label={title}>
      {(visible, close) => <ConfirmModal cancel {...question} onPress={act} setVisible={close} visible={visible} />}
    </Opener>
  ),
});

export const samples: Sample[] = [
  {
    title: 'GroupMemberItem',
    // One row without number and position, and one with both.
    draw: () => (
      <>
        <GroupMemberItem {...row} fullName="Ana Ruiz" roles={[ERole.Owner, ERole.Membership]} />
        <GroupMemberItem {...row} fullName="Mia Ruiz" number="7" position="Forward" roles={[ERole.Membership]} />
      </>
    ),
  },
  { title: 'Header', draw: () => <Header handleDone={nothing} /> },
  {
    title: 'HeaderEditBtn',
    draw: () => (
      <View style={{ paddingHorizontal: 24 }}>
        <HeaderEditBtn onPress={nothing} />
      </View>
    ),
  },
  dialog('leaveGroupModal', leaveGroupModal('Silver Lake Sunday Kickers', nothing)),
  dialog('onlyAdminModal', onlyAdminModal()),
];
