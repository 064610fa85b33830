/*
 * Lays out one row of a people list: the avatar, the name and whatever `action` the caller passes
 * in. The row handles no taps itself, so a caller wraps it or passes a button.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { getPhoto } from '@/foundation/photos/photo';
import type { MemberInfo } from '@/members/records';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { RequestInnerWrapper } from '@/ui/rows/RequestInnerWrapper';
import { TextBody } from '@/ui/text/texts';

interface UserItemProps {
  member: Pick<MemberInfo, 'fullName' | 'photo'>;
  action: ReactNode;
  /** Draws the row faded. */
  hidden?: boolean;
}

/** A member, with a button or a mark at the right. */
export function UserItem({ member, action, hidden }: UserItemProps) {
  // The radius of 22 is half the side of 44, which makes the picture round.
  return (
    <View style={[styles.row, hidden && styles.faded]} testID="group-person">
      <ImageWrapper borderRadius={22} height={44} photoUrl={getPhoto(member.photo)} type="avatar" width={44} />
      <RequestInnerWrapper style={styles.beside}>
        <TextBody numberOfLines={2} style={styles.name}>
          {member.fullName}
        </TextBody>
        {action}
      </RequestInnerWrapper>
    </View>
  );
}

/**
 * `flex: 1` on the name takes up the free width and so pushes the action to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 72, paddingHorizontal: SectionMargin },
  faded: { opacity: 0.5 },
  beside: { flex: 1, gap: 8 },
  name: { flex: 1 },
});
