/*
 * Shows the events as a list split by month, below the bar that switches between upcoming and
 * past. isPast holds what the user wants, and showsPast, from useHomeEvents, tells what the rows
 * on hand are. They differ while new rows are on their way: the bar follows the wish, while the
 * rows, the empty text and the list's key follow showsPast. A share press hands its event to
 * useEventSharing, whose picker props drive the dialog at the end.
 */
import { useState } from 'react';
import { MonthPlaceholders, monthOf } from '@/events/shared/event-months';
import { useEventSharing } from '@/events/shared/event-sharing';
import { openEvent } from '@/events/shared/open-event';
import { SectionTitle } from '@/events/shared/SectionTitle';
import { keepSuggestions } from '@/ui/lists/keep-suggestions';
import { PagedSectionList } from '@/ui/lists/PagedSectionList';
import { NoEvent } from '@/ui/pictures/empty-states';
import { ShareModal } from '@/ui/share/ShareModal';
import { NotificationAlert } from '@/user/shared/NotificationAlert';
import { EmptyHomeTab } from '../../../components/EmptyHomeTab';
import { ChoiceBar } from './ChoiceBar';
import { EventListItem } from './EventListItem';
import { NearbyEvents } from './NearbyEvents';
import { useHomeEvents } from './use-home-events';

/** The events of the user's groups, by month. While not `visible` it renders nothing but still loads. */
export function EventList({ visible }: { visible: boolean }) {
  const [isPast, setPast] = useState(false);
  const { list, showsPast, nearby, areNearbyShown } = useHomeEvents(isPast);
  const { share, picker } = useEventSharing();
  // Has to stay below the hooks, which React needs in the same order on each render. It also keeps
  // the chosen isPast while another tab is on show.
  if (!visible) return null;

  return (
    <>
      <ChoiceBar isLoading={showsPast !== isPast} isPast={isPast} setPast={setPast} />
      <NotificationAlert />
      <PagedSectionList
        {...keepSuggestions(list, areNearbyShown)}
        empty={
          nearby.length > 0 && !showsPast ? (
            <NearbyEvents events={nearby} />
          ) : (
            <EmptyHomeTab text={`No ${showsPast ? 'past' : 'upcoming'} events`}>
              <NoEvent height={100} width={100} />
            </EmptyHomeTab>
          )
        }
        // Switching between upcoming and past events resets the scroll position.
        key={String(showsPast)}
        loading={<MonthPlaceholders />}
        renderItem={(event) => (
          <EventListItem
            event={event}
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
