import { StyleSheet, View } from 'react-native';
import { getPhoto } from '@/foundation/photos/photo';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';
import { TextHead } from '@/ui/text/texts';
import type { MemberInfo } from '../../records';
import { actionsFor, type MemberAction } from './member-actions';

const LABELS: Record<MemberAction, string> = {
  navigateToMemberProfile: 'View Member Info',
  navigateToPrivateChat: 'Send Message',
  makeAdmin: 'Make Admin',
  removeAdmin: 'Remove as Admin',
  removeMember: 'Remove from this group',
};

interface MemberControlModalProps {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /** The member as whom the user acts. */
  currentMember?: MemberInfo | null;
  focusedMember?: MemberInfo;
  handlers: Record<MemberAction, (member: MemberInfo) => void>;
}

/** What can be done with one member. */
export function MemberControlModal({
  visible,
  setVisible,
  currentMember,
  focusedMember,
  handlers,
}: MemberControlModalProps) {
  return (
    <PickerModal accessibilityLabel={focusedMember?.fullName} setModalVisible={setVisible} visible={visible}>
      <PickerModalHeader name={focusedMember?.fullName ?? ''} photo={getPhoto(focusedMember?.photo)} />
      {focusedMember
        ? actionsFor(currentMember, focusedMember).map((action) => (
            <PickerModalItem key={action} label={LABELS[action]} onPress={() => handlers[action](focusedMember)} />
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
