/*
 * Turns the criteria and the user's id into a query, reads its pages from the event service and
 * draws them in the list layout shared with groups. Each reply leaves its total in a ref for the
 * next request. The share button of a row works through the modal beside the list.
 */
import { useRef } from 'react';
import type { EventQuery } from '@/events/records';
import { EventService } from '@/events/service';
import { listItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent, openEventToConfirm } from '@/events/shared/open-event';
import { useAppSelector } from '@/foundation/store/hooks';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { ShareModal } from '@/ui/share/ShareModal';
import { profileOf } from '@/user/selectors';
import { NearbyList } from './NearbyList';
import { type ExploreCriteria, eventQueryOf } from './queries';

/** The upcoming public events near the place. It follows the criteria also while it is not shown. */
export function EventList({ show, ...criteria }: ExploreCriteria & { show: boolean }) {
  const userId = useAppSelector((state) => profileOf(state)?.id);
  const { share, picker } = useEventSharing();
  // Storing a total in a ref causes no render. It outlives a change of query: after a total of 7,
  // the next query's first page is sent with recordCount 7.
  const lastTotal = useRef<number>(undefined);
  const readPage = async (query: EventQuery, next?: NextPage) => {
    // Unlike other lists, this one sends the total of the last reply with a first page too.
    const page = await EventService.getEvents({ ...query, recordCount: lastTotal.current, ...next });
    lastTotal.current = page.metaData?.totalItemCount;
    return page;
  };
  const list = usePagedList(eventQueryOf(criteria, userId), readPage, byId);
  // Has to stay below the hooks, which must run in each render; a hidden list would otherwise stop
  // following the criteria.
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
      <ShareModal {...picker} hideBoard={false} hideChat={false} />
    </>
  );
}
