/*
 * Lists the past events of the signed-in user's membership in one group and opens the creation
 * form filled from the one that is pressed. The group id and the profile id lead to a membership,
 * and its id in turn is what the paged request asks for, so no query exists before the membership
 * is found. When the check ends without a member, the list takes its phase and its refresh from
 * the membership request. A press reads the event by its id before it is handed to the form.
 */
import { Pressable, StyleSheet } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { useAppSelector } from '@/foundation/store/hooks';
import { isoTimeToLocalTime } from '@/foundation/time/zones';
import { useMemberStatus } from '@/members/shared/use-member-status';
import { useAct } from '@/ui/form/use-act';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, type ListOnShow, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { TextBody, TextCaption, TextSubTitle } from '@/ui/text/texts';
import { profileOf } from '@/user/selectors';
import type { EventInfo } from '../../records';
import { EventService } from '../../service';
import { timeText } from '../event-editor/rules/times';

/**
 * The first page is asked for without a page or a record count; later pages pass on what the list
 * hands over. Being defined outside the component, the function stays the same one over all
 * renders.
 */
const readPastEvents = ({ groupId, memberId }: { groupId: number; memberId: number }, next?: NextPage) =>
  EventService.getEventsByMemberId(groupId, memberId, false, next?.page, true, next?.recordCount);

/**
 * The start is shown by the clock of the event's own time zone, not by that of the phone.
 */
function PastEvent({ event: { title, schedule }, onPress }: { event: EventInfo; onPress: () => void }) {
  return (
    <Pressable accessibilityRole="button" onPress={onPress} style={styles.row}>
      <TextCaption color="gray2" weight={2}>
        {timeText(isoTimeToLocalTime(schedule.onStart, schedule.timeZone))}
      </TextCaption>
      <TextSubTitle numberOfLines={2}>{title}</TextSubTitle>
      <TextCaption numberOfLines={2}>{schedule.location.placeName}</TextCaption>
    </Pressable>
  );
}

/** A group's past events, to start a new one from. */
export default function CopyEventList({ navigation, route }: ScreenProps<'CopyEventList'>) {
  const groupId = route.params?.groupId ?? 0;
  const act = useAct();
  const { checked, hasFailed, selectedItem, refresh } = useMemberStatus(groupId, useAppSelector(profileOf)?.id);
  const events = usePagedList(selectedItem && { groupId, memberId: selectedItem.id }, readPastEvents, byId);
  // Events are requested by member id. Without a member, the list shows the result of the membership request instead.
  const list: ListOnShow<EventInfo> =
    checked && !selectedItem
      ? { ...events, isWhole: true, phase: hasFailed ? 'failed' : 'ready', refresh: () => refresh(true) }
      : events;

  const copy = (eventId: number) =>
    act(async () => {
      // The event is read anew by its id, and the type of that answer decides which form opens.
      const copyEvent = await EventService.getEventById(eventId);
      // The user may have left the list while the event was loading. Without this test the form
      // would open on top of whatever they went to.
      if (navigation.isFocused())
        navigate('CreateEventStepOne', { groupId, eventType: copyEvent.eventType, copyEvent });
    });

  return (
    <>
      <TextBody color="gray4" size={1} style={styles.intro} textAlign="center">
        Select an event you want to copy and create.
      </TextBody>
      <SettingsSeperator />
      <PagedList
        contentContainerStyle={styles.list}
        empty="No past events"
        list={list}
        onEndReachedThreshold={1}
        renderItem={(event) => <PastEvent event={event} onPress={() => void copy(event.id)} />}
      />
    </>
  );
}

const styles = StyleSheet.create({
  intro: { paddingVertical: 16, paddingHorizontal: 16 },
  list: { flexGrow: 1, paddingBottom: 10 },
  row: {
    gap: 4,
    marginHorizontal: SectionMargin,
    paddingVertical: 16,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray7,
  },
});
