import { Pressable, StyleSheet } from 'react-native';
import { getPhoto } from '@/foundation/photos/photo';
import type { MemberInfo } from '@/members/records';
import { DownArrow } from '@/ui/icons/named-icons';
import { ImageWrapper } from '@/ui/images/ImageWrapper';

interface MemberButtonProps {
  selectedMember: Pick<MemberInfo, 'fullName' | 'photo'>;
  onPress: () => void;
}

/** Shows for which of the user's members the bar answers, and opens the choice of another. */
export function MemberButton({ selectedMember: { fullName, photo }, onPress }: MemberButtonProps) {
  return (
    <Pressable
      accessibilityLabel={`RSVP as ${fullName}`}
      accessibilityRole="button"
      onPress={onPress}
      style={styles.button}
    >
      <ImageWrapper borderRadius={12} height={24} photoUrl={getPhoto(photo)} type="avatar" width={24} />
      <DownArrow />
    </Pressable>
  );
}

const styles = StyleSheet.create({ button: { flexDirection: 'row', alignItems: 'center', gap: 4, height: 40 } });
