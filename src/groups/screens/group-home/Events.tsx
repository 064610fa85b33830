/*
 * Draws the selected group's events in one block per month, or an empty text if there are none.
 * The events come from the store, while the upcoming or past choice belongs to the parent:
 * `EventsTab` passes `loadEvents` as the setter, so a choice starts a new read. Loading and
 * failure look like an empty list here, which is why `EventsTab` deals with them before it renders
 * this.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { memberListItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent } from '@/events/shared/open-event';
import { SectionMargin } from '@/foundation/grid';
import { useAppSelector } from '@/foundation/store/hooks';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalCheckboxItem } from '@/ui/pickers/PickerModalCheckboxItem';
import { NoEvent } from '@/ui/pictures/empty-states';
import { ShareModal } from '@/ui/share/ShareModal';
import { groupEventsOf } from '../../selectors';
import { EmptyTab } from '../../shared/EmptyTab';
import { monthSections } from './month-sections';

interface EventsProps {
  visible: boolean;
  /**
   * Only sets the check marks. The list is not filtered by it, so the store must already hold the
   * matching events.
   */
  showUpcoming: boolean;
  setShowUpcoming: (showUpcoming: boolean) => void;
}

/** The selected group's events on its home, which reads, pages and refreshes them. */
export function Events({ visible, showUpcoming, setShowUpcoming }: EventsProps) {
  const events = useAppSelector(groupEventsOf);
  // Regrouped only when the selector returns another array, not when a modal opens or closes.
  const months = useMemo(() => monthSections(events), [events]);
  // One modal serves all rows: `share` is called with the pressed row's event, and `picker` holds
  // the modal's props.
  const { share, picker } = useEventSharing();
  // No control opens the choice yet, so the list stays on upcoming events.
  const [showChoice, setShowChoice] = useState(false);

  if (!visible) return null;
  // The title is not drawn but serves as the key, so it must differ between sections, even for the
  // same month of two years.
  return (
    <>
      {months.map(({ title, data }) => (
        <View key={title} style={styles.month}>
          {data.map((event) => (
            <ListItem
              {...memberListItemOf(event)}
              key={event.id}
              location={event.schedule.location.placeName}
              onPressGoing={() => openEvent(event)}
              onPress={() => openEvent(event)}
              onPressShare={() => share(event)}
            />
          ))}
        </View>
      ))}
      {months.length === 0 ? (
        <EmptyTab text="No events">
          <NoEvent height={100} width={100} />
        </EmptyTab>
      ) : null}
      <ShareModal {...picker} />
      <PickerModal accessibilityLabel="Which events" setModalVisible={setShowChoice} visible={showChoice}>
        <PickerModalCheckboxItem checked={showUpcoming} label="Upcoming" onPress={() => setShowUpcoming(true)} />
        <PickerModalCheckboxItem checked={!showUpcoming} label="Past" onPress={() => setShowUpcoming(false)} />
      </PickerModal>
    </>
  );
}

const styles = StyleSheet.create({
  month: { marginTop: 16, marginHorizontal: SectionMargin },
});
