import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { View } from 'react-native';
import { SectionMargin } from '@/foundation/grid';
import { navigate } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import { SelectedGroup } from '@/groups/shared/SelectedGroup';
import { useStanding } from '@/groups/shared/use-standing';
import { ListTopButton } from '@/ui/buttons/ListTopButton';
import { wholeList } from '@/ui/lists/whole-list';
import { Block, Line, Skeleton } from '@/ui/loading/skeleton-parts';
import { useRefreshTriggers } from '@/ui/page/use-refresh-triggers';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { checkCoachInProgess, getGroupCoaches } from '../../actions';
import { coachesOfSelectedGroup, coachListPhaseOf } from '../../selectors';
import { BookingCards } from '../../shared/BookingCards';
import { NoCoach } from '../../shared/NoCoach';

/** The selected group's trainings that can be booked. */
export default function CoachingListContainer() {
  const dispatch = useAppDispatch();
  const listings = useAppSelector(coachesOfSelectedGroup).filter(({ isActive }) => isActive);
  const phase = useAppSelector(coachListPhaseOf);
  const standing = useStanding();
  useFocusEffect(
    useCallback(() => {
      dispatch(checkCoachInProgess());
      dispatch(getGroupCoaches());
    }, [dispatch]),
  );
  useRefreshTriggers(['network'], () => dispatch(getGroupCoaches()));

  if (standing.isLoading || (phase === 'loading' && listings.length === 0)) return <Placeholder />;
  const reload = async () => void dispatch(getGroupCoaches());
  return (
    <SelectedGroup loading={<Placeholder />}>
      {() => (
        <>
          {standing.isAdmin ? (
            <>
              <ListTopButton
                onPress={() => navigate('ManageCoachingList')}
                padding
                text="Manage or Add Coach/Training"
              />
              <SettingsSeperator />
            </>
          ) : null}
          <BookingCards empty={<NoCoach />} list={wholeList({ value: listings, phase, reload })} />
        </>
      )}
    </SelectedGroup>
  );
}

function Placeholder() {
  return (
    <Skeleton accessibilityLabel="Loading" accessibilityRole="progressbar">
      <Line marginHorizontal={SectionMargin} marginTop={16} width={200} />
      <Block height={8} />
      {['first', 'second'].map((card) => (
        <View key={card} style={{ gap: 12, paddingHorizontal: SectionMargin, paddingVertical: 16 }}>
          <View style={{ flexDirection: 'row', gap: 12 }}>
            <Block borderRadius={4} height={64} width={64} />
            <View style={{ flex: 1 }}>
              <Line />
              <Line width="60%" />
            </View>
          </View>
          <Block borderRadius={4} height={40} />
          <Block borderRadius={4} height={32} />
        </View>
      ))}
    </Skeleton>
  );
}
