import { useState } from 'react';
import { MonthPlaceholders, monthOf } from '@/events/shared/event-months';
import { useEventSharing } from '@/events/shared/event-sharing';
import { openEvent } from '@/events/shared/open-event';
import { SectionTitle } from '@/events/shared/SectionTitle';
import { PagedSectionList } from '@/ui/lists/PagedSectionList';
import { FailedNotice } from '@/ui/page/Notice';
import { ShareModal } from '@/ui/share/ShareModal';
import { NotificationAlert } from '@/user/shared/NotificationAlert';
import { NoHomeData } from '../../../shared/NoHomeData';
import { ChoiceBar } from './ChoiceBar';
import { EventListItem, rowOf } from './EventListItem';
import { NearbyEvents } from './NearbyEvents';
import { useHomeEvents } from './use-home-events';

/** The events of the user's groups, by month. While not `visible` it renders nothing but still loads. */
export function EventList({ visible }: { visible: boolean }) {
  const [isPast, setPast] = useState(false);
  const { list, showsPast, nearby } = useHomeEvents(isPast);
  const { share, picker } = useEventSharing();
  if (!visible) return null;
  const isNearbyOld = list.phase === 'failed' && list.items.length === 0 && nearby.length > 0;

  return (
    <>
      <ChoiceBar isLoading={showsPast !== isPast} isPast={isPast} setPast={setPast} />
      <NotificationAlert />
      <PagedSectionList
        empty={nearby.length > 0 ? <NearbyEvents events={nearby} /> : <NoHomeData />}
        header={
          isNearbyOld ? <FailedNotice isRow retry={list.refresh} text="The list could not be refreshed." /> : undefined
        }
        // Switching between upcoming and past events resets the scroll position.
        key={String(showsPast)}
        list={isNearbyOld ? { ...list, phase: 'ready' } : list}
        loading={<MonthPlaceholders />}
        renderItem={(event) => (
          <EventListItem
            {...rowOf(event)}
            isPast={showsPast}
            onPressGoing={() => openEvent(event)}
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
