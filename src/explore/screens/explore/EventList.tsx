import { EventService } from '@/events/service';
import { listItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent, openEventToConfirm } from '@/events/shared/open-event';
import { useAppSelector } from '@/foundation/store/hooks';
import { byId, usePagedList } from '@/ui/lists/use-paged-list';
import { ShareModal } from '@/ui/share/ShareModal';
import { profileOf } from '@/user/selectors';
import { NearbyList } from './NearbyList';
import { eventQueryOf, type Wishes } from './queries';

/** The upcoming public events near the place. It follows the wishes also while it is not shown. */
export function EventList({ show, ...wishes }: Wishes & { show: boolean }) {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const { share, picker } = useEventSharing();
  const list = usePagedList(
    eventQueryOf(wishes, userId),
    (query, next) => EventService.getEvents({ ...query, ...next }),
    byId,
  );
  if (!show) return null;

  return (
    <>
      <NearbyList
        list={list}
        renderItem={(event) => (
          <ListItem
            {...listItemOf(event)}
            onPress={() => openEvent(event)}
            onPressGoing={() => openEventToConfirm(event)}
            onPressShare={() => share(event)}
          />
        )}
      />
      <ShareModal {...picker} />
    </>
  );
}
