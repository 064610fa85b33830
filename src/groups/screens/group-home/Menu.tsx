import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { GrBoard, GrEmail, GrMember, GrReview, GrSchedule, GrSubgroup, GrTraining } from '@/ui/icons/named-icons';
import { FailedNotice } from '@/ui/page/Notice';
import { TextBody } from '@/ui/text/texts';
import { dispatchSelectGroup } from '../../actions';
import type { GroupInfo } from '../../records';
import { isGroupAdmin } from '../../selectors';

const itemsOf = (group: GroupInfo, isAdmin?: boolean) => [
  { label: 'Schedule', Picture: GrSchedule, open: () => navigate('GroupSchedule', { info: { id: group.id } }) },
  { label: 'Board', Picture: GrBoard, open: () => navigate('Discussions') },
  { label: 'Members', Picture: GrMember, open: () => navigate('ManageGroupMembers', { currentGroup: group, isAdmin }) },
  { label: 'Training', Picture: GrTraining, open: () => navigate('CoachingList') },
  ...(isAdmin ? [{ label: 'Send Email', Picture: GrEmail, open: () => navigate('EmailList') }] : []),
  { label: 'Subgroups', Picture: GrSubgroup, open: () => navigate('SubGroupList') },
  { label: 'Review', Picture: GrReview, open: () => navigate('GroupReviews', { groupId: group.id }) },
];

/** The shortcuts to the selected group's pages. */
export function Menu({ group }: { group: GroupInfo }) {
  const dispatch = useAppDispatch();
  const isAdmin = useAppSelector(isGroupAdmin);
  return (
    <>
      {isAdmin === undefined ? (
        <View style={styles.notice}>
          <FailedNotice
            isRow
            retry={() => dispatch(dispatchSelectGroup(group.id))}
            text="Your membership could not be loaded."
          />
        </View>
      ) : null}
      <View style={styles.grid}>
        {itemsOf(group, isAdmin).map(({ label, Picture, open }) => (
          <Pressable
            accessibilityRole="button"
            key={label}
            onPress={open}
            style={({ pressed }) => [styles.item, pressed && styles.held]}
          >
            <View style={styles.circle}>
              <Picture width={24} />
            </View>
            <TextBody size={1} textAlign="center" weight={2}>
              {label}
            </TextBody>
          </Pressable>
        ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  notice: { marginTop: 12 },
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: 40,
    marginTop: 40,
    marginHorizontal: SectionMargin,
  },
  item: { alignItems: 'center', gap: 8, width: '30%' },
  held: { opacity: 0.7 },
  circle: {
    justifyContent: 'center',
    alignItems: 'center',
    width: 48,
    height: 48,
    borderRadius: 24,
    backgroundColor: ColorSet.gray8,
  },
});
