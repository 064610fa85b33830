/*
 * Draws one member as a card with picture, name, detail line and at most one badge. Pressing the
 * card calls `onPress`, and the button with the dots inside it calls `onPressMore`. The row holds
 * no state and leaves the meaning of both presses to its parent.
 */
import { Pressable, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { ERole } from '@/foundation/enums';
import { Icon } from '@/ui/icons/Icon';
import { PressableCard } from '@/ui/rows/PressableCard';
import { PictureRow } from '../../components/PictureRow';
import { getMemberDetailText } from '../../member-facts';
import type { MemberInfo } from '../../records';
import { RoleBadge } from '../../shared/RoleBadge';

/**
 * The picked fields keep their names from `MemberInfo`, so a caller can spread a whole member into
 * the props.
 */
interface GroupMemberItemProps extends Pick<MemberInfo, 'fullName' | 'number' | 'position' | 'photo' | 'roles'> {
  onPress: () => void;
  onPressMore: () => void;
  showMembership?: boolean;
}

/**
 * The owner's badge comes first: somebody who is both owner and holder of `Membership` shows only
 * the owner's. The other badge also needs `showMembership`, and an admin without either role gets
 * none.
 */
function badgeOf(roles: ERole[], showMembership?: boolean) {
  if (roles.includes(ERole.Owner)) return <RoleBadge of={ERole.Owner} />;
  return showMembership && roles.includes(ERole.Membership) ? <RoleBadge of={ERole.Membership} /> : null;
}

export function GroupMemberItem(props: GroupMemberItemProps) {
  const { fullName, number, position, photo, roles, onPress, onPressMore, showMembership } = props;
  return (
    <PressableCard accessibilityLabel={fullName} onPress={onPress} pressedStyle={styles.pressed}>
      <PictureRow
        badge={badgeOf(roles, showMembership)}
        isInCard
        detail={getMemberDetailText(number, position)}
        name={fullName}
        of="person"
        photo={photo}
      >
        <Pressable
          accessibilityLabel={`Options for ${fullName}`}
          accessibilityRole="button"
          hitSlop={6}
          onPress={onPressMore}
          style={styles.more}
        >
          <Icon name="iconFilledGray2NavigationMorethreedot" />
        </Pressable>
      </PictureRow>
    </PressableCard>
  );
}

/**
 * The button measures 36 by 36, and its `hitSlop` of 6 on each side makes the area that takes a
 * touch 48 by 48.
 */
const styles = StyleSheet.create({
  pressed: { backgroundColor: ColorSet.gray9 },
  more: { justifyContent: 'center', alignItems: 'center', width: 36, height: 36 },
});
