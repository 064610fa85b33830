/*
 * Shows a group's events in two tabs and lets the user open, share or create one. The route
 * supplies the group's id, and useSchedule turns it into the active tab, that tab's list and the
 * user's standing in the group. The list is drawn by month, and a press on an event or on its
 * answer leads to the event's page. If the group turns out to be lost to the user, a notice takes
 * the place of tabs and list.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MonthPlaceholders, monthOf } from '@/events/shared/event-months';
import { memberListItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent } from '@/events/shared/open-event';
import { SectionTitle } from '@/events/shared/SectionTitle';
import { EEventType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { analyticsScreen } from '@/foundation/reporting/analytics';
import { NO_LONGER_IN_GROUP } from '@/groups/actions';
import { EmptyTab } from '@/groups/shared/EmptyTab';
import { SwitchNav } from '@/ui/header/SwitchNav';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PagedSectionList } from '@/ui/lists/PagedSectionList';
import { Notice } from '@/ui/page/Notice';
import { NoEvent } from '@/ui/pictures/empty-states';
import { ShareModal } from '@/ui/share/ShareModal';
import { type PostType, PostTypeModal } from './PostTypeModal';
import { useSchedule } from './use-schedule';

type Props = ScreenProps<'GroupSchedule'>;

/**
 * The values are the tab names that useSchedule works with; "as const" keeps them as exact
 * literals instead of plain strings.
 */
const TABS = [
  { label: 'Upcoming', value: 'upcoming' },
  { label: 'Past', value: 'past' },
] as const;

/**
 * Both choices hand the group on. The first leads to the choice of an event type, while the second
 * has its type fixed and goes straight to the first step.
 */
const eventKindsOf = (groupId: number): PostType[] => [
  {
    value: 'Create Public Event',
    description:
      'Public events will be shown on global event lists and be open to all users. This will help you find or recruit new members.',
    icon: 'userPlus',
    onPress: () => navigate('ChooseEventType', { groupId }),
  },
  {
    value: 'Create Group Event',
    description: 'Only group members can participate in the event.',
    icon: 'igroup',
    onPress: () => navigate('CreateEventStepOne', { groupId, eventType: EEventType.GroupEvent }),
  },
];

/**
 * Defined outside the component so that it stays the same function between renders; useFocusEffect
 * would run a new one again while the screen is still focused. "void" keeps it from returning a
 * value, which would be taken for a cleanup.
 */
const reportVisit = () => void analyticsScreen('Group Schedules');

/** A group's upcoming and past events, month by month. */
export default function GroupScheduleScreen({ navigation, route }: Props) {
  const groupId = route.params.info.id;
  useFocusEffect(reportVisit);
  // A link can change the group of the mounted screen; the key then resets its state.
  return <Schedule groupId={groupId} key={groupId} navigation={navigation} />;
}

function Schedule({ groupId, navigation }: { groupId: number } & Pick<Props, 'navigation'>) {
  const { tab, chooseTab, list, isAdmin, isLost } = useSchedule(groupId);
  const { share, picker } = useEventSharing();
  // No control opens this choice yet: "Create" leads to the page of all event types.
  const [showKinds, setShowKinds] = useState(false);

  useHeaderButton(navigation, () => navigate('ChooseEventType', { groupId }));
  // Makes the admin flag part of the route's params, where code outside this component can read
  // it. setParams merges, so the group's info stays in place.
  useEffect(() => navigation.setParams({ isAdmin }), [navigation, isAdmin]);

  // This return has to stay below the hooks, which must run in the same order on every render.
  if (isLost) return <Notice text={NO_LONGER_IN_GROUP} />;
  return (
    <>
      <SwitchNav active={tab} color="gray2" items={TABS} onChange={chooseTab} withBorder withShadow={false} />
      <PagedSectionList
        empty={
          <EmptyTab text={`No ${tab} events`}>
            <NoEvent />
          </EmptyTab>
        }
        // Remounting resets the scroll position when the tab changes.
        key={tab}
        list={list}
        loading={<MonthPlaceholders />}
        renderItem={(event) => (
          <View style={styles.row}>
            <ListItem
              {...memberListItemOf(event)}
              isPast={tab === 'past'}
              onPress={() => openEvent(event)}
              onPressGoing={() => openEvent(event)}
              onPressShare={() => share(event)}
            />
          </View>
        )}
        renderTitle={(title) => <SectionTitle title={title} />}
        titleOf={monthOf}
      />
      <ShareModal {...picker} />
      <PostTypeModal buttons={eventKindsOf(groupId)} setModalVisible={setShowKinds} visible={showKinds} />
    </>
  );
}

const styles = StyleSheet.create({ row: { marginHorizontal: SectionMargin } });
