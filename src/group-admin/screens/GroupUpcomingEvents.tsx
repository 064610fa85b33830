/*
 * Shows a group's events page by page, with each row opening or sharing its event. usePagedList
 * calls readEvents with the group's id and holds the list that PagedList renders. A press on the
 * row and a press on its "going" part both open the event, while the share press goes through
 * useEventSharing to the one modal below the list.
 */
import { StyleSheet, View } from 'react-native';
import { EventService } from '@/events/service';
import { listItemOf } from '@/events/shared/event-row';
import { useEventSharing } from '@/events/shared/event-sharing';
import { ListItem } from '@/events/shared/ListItem';
import { openEvent } from '@/events/shared/open-event';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { PagedList } from '@/ui/lists/PagedList';
import { byId, type NextPage, usePagedList } from '@/ui/lists/use-paged-list';
import { ShareModal } from '@/ui/share/ShareModal';

/**
 * Without next, both the page and the record count are sent as undefined. The other undefined
 * arguments only hold the places of positional parameters that this list leaves unset.
 */
const readEvents = (groupId: number, next?: NextPage) =>
  EventService.getEventsByGroupId(groupId, undefined, undefined, next?.page, undefined, next?.recordCount);

/** All of a group's upcoming events, behind "See All" on its public page. */
export default function GroupUpcomingEvents({ route }: ScreenProps<'GroupUpcomingEvents'>) {
  const list = usePagedList(route.params.group.id, readEvents, byId);
  const { share, picker } = useEventSharing();
  return (
    <>
      <PagedList
        contentContainerStyle={styles.rows}
        empty={<View />}
        list={list}
        onEndReachedThreshold={1}
        renderItem={(event) => (
          <ListItem
            {...listItemOf(event)}
            onPress={() => openEvent(event)}
            onPressGoing={() => openEvent(event)}
            onPressShare={() => share(event)}
          />
        )}
      />
      <ShareModal {...picker} hideBoard={false} hideChat={false} />
    </>
  );
}

const styles = StyleSheet.create({ rows: { paddingTop: 16, paddingBottom: 125, paddingHorizontal: SectionMargin } });
