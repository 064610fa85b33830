import dayjs from 'dayjs';
import { useState } from 'react';
import { View } from 'react-native';
import type { EventInfo } from '@/events/records';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ColorSet } from '@/foundation/colors';
import { navigate } from '@/foundation/navigation/service';
import { isoTimeToLocalTime } from '@/foundation/time/zones';
import { PagedSectionList } from '@/ui/lists/PagedSectionList';
import { SkeletonHomeEventItem } from '@/ui/loading/skeletons';
import { ShareModal } from '@/ui/share/ShareModal';
import { NotificationAlert } from '@/user/shared/NotificationAlert';
import { NoHomeData } from '../../../shared/NoHomeData';
import { ChoiceBar } from './ChoiceBar';
import { EventListItem, rowOf } from './EventListItem';
import { NearbyEvents } from './NearbyEvents';
import { SectionTitle } from './SectionTitle';
import { useHomeEvents } from './use-home-events';

const PLACEHOLDERS = ['1', '2', '3', '4', '5', '6', '7'];

const monthName = (day: Date) => dayjs(day).format('MMMM YYYY');

/** By the calendar of the event's own zone, wherever the phone is. */
const monthOf = ({ schedule }: EventInfo) => monthName(isoTimeToLocalTime(schedule.onStart, schedule.timeZone));

const Placeholders = () => (
  <View aria-label="Loading" style={{ backgroundColor: ColorSet.white }}>
    <SectionTitle title={monthName(new Date())} />
    {PLACEHOLDERS.map((key) => (
      <SkeletonHomeEventItem key={key} />
    ))}
  </View>
);

/** The events of the user's groups, month by month. While it is not `visible` it draws nothing, but loads all the same. */
export function EventList({ visible }: { visible: boolean }) {
  const [isPast, setPast] = useState(false);
  const { list, nearby } = useHomeEvents(isPast);
  const { share, picker } = useEventSharing();
  if (!visible) return null;

  return (
    <>
      <ChoiceBar isPast={isPast} setPast={setPast} />
      <NotificationAlert />
      <PagedSectionList
        empty={nearby.length > 0 ? <NearbyEvents events={nearby} /> : <NoHomeData />}
        // Another choice begins at its top.
        key={String(isPast)}
        list={list}
        loading={<Placeholders />}
        renderItem={(event) => (
          <EventListItem
            {...rowOf(event)}
            isPast={isPast}
            onPressGoing={() => navigate('EventPage', { eventInfo: { id: event.id } })}
            onPressShare={() => share(event)}
          />
        )}
        renderTitle={(title) => <SectionTitle title={title} />}
        titleOf={monthOf}
      />
      <ShareModal {...picker} />
    </>
  );
}
