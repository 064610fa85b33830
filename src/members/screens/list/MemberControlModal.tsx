/*
 * Shows a sheet with a member's picture and name and the actions that `actionsFor` allows the
 * viewer. The parent opens it through a ref with the member in question, and each item calls the
 * handler of its action with that member. Which member is shown and whether the sheet is visible
 * are separate states.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getPhoto } from '@/foundation/photos/photo';
import { dismissKeyboard } from '@/platform/keyboard';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { TextHead } from '@/ui/text/texts';
import type { MemberInfo } from '../../records';
import { actionsFor, type MemberAction } from './member-actions';

/**
 * As a `Record` over `MemberAction`, this stops compiling when an action is added without a label.
 */
const LABELS: Record<MemberAction, string> = {
  navigateToMemberProfile: 'View Member Info',
  navigateToPrivateChat: 'Send Message',
  makeAdmin: 'Make Admin',
  removeAdmin: 'Remove as Admin',
  removeMember: 'Remove from this group',
};

export interface MemberControlHandle {
  open: (member: MemberInfo) => void;
}

interface MemberControlModalProps {
  ref: Ref<MemberControlHandle>;
  /** The member as whom the user acts. */
  currentMember?: MemberInfo | null;
  /**
   * Needs a handler for each action, because the sheet looks them up by the action's name.
   */
  handlers: Record<MemberAction, (member: MemberInfo) => void>;
}

/** What can be done with one member. It knows itself whether it is open, or each opening would draw the whole list anew. */
export function MemberControlModal({ ref, currentMember, handlers }: MemberControlModalProps) {
  // Not cleared when the sheet closes: it still shows the member while sliding away.
  const [member, setMember] = useState<MemberInfo>();
  // Kept apart from `member`, so that hiding the sheet does not empty it.
  const [visible, setVisible] = useState(false);
  // The handle has no dependency list and is made anew on each render. That does no harm, as
  // `open` uses only state setters, which stay the same.
  useImperativeHandle(ref, () => ({
    open(next) {
      // The list behind has a search box, whose keyboard may still be up when a row's button is
      // pressed.
      dismissKeyboard();
      setMember(next);
      setVisible(true);
    },
  }));
  // Before the first opening there is no member: the name is empty and no actions are listed.
  return (
    <PickerModal accessibilityLabel={member?.fullName} setModalVisible={setVisible} visible={visible}>
      <PickerModalHeader name={member?.fullName ?? ''} photo={getPhoto(member?.photo)} />
      {member
        ? actionsFor(currentMember, member).map((action) => (
            <PickerModalItem key={action} label={LABELS[action]} onPress={() => handlers[action](member)} />
          ))
        : null}
    </PickerModal>
  );
}

const PickerModalHeader = ({ photo, name }: { photo: string; name: string }) => (
  <View style={styles.header}>
    <ImageWrapper height={32} photoUrl={photo} style={styles.photo} type="avatar" width={32} />
    <TextHead accessibilityRole="header" numberOfLines={1} size={3} style={styles.name}>
      {name}
    </TextHead>
  </View>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56, paddingHorizontal: 16 },
  photo: { borderRadius: 16 },
  name: { maxWidth: '82%' },
});
